import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { Contact } from '@/services/device/contacts';
import { formate } from '@/services/format/formate';
import { getFormattedPrice, inExactDinars } from '@/services/format/prices';
import { COLOR_BLACK, COLOR_TEXT, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { screenHeight } from '@/ui/screenHeight';
import { AmountSlider } from '../AmountSlider';
import { type Allowance, STEP, type TransferMode } from './allowances';
import { LatestTransfers } from './LatestTransfers';
import { NumberRow } from './NumberRow';
import { getValidDigitsFromTransferNumber, type Receiver } from './receivers';
import { rulesTitle } from './sheets';
import type { LatestTransfer } from './useLatestTransfers';

type Props = {
  mode: TransferMode;
  allowance: Allowance;
  serviceFee: number;
  listForLatestTransfers: LatestTransfer[];
  contacts: Contact[];
  inputMsisdn: Receiver;
  setInputMsisdn: (receiver: Receiver) => void;
  addButtonActionFunction: () => void;
  submitButtonActionFunction: (amount: number) => void;
  onInfo: () => void;
};

/** The form of both transfers: how much, and to whom. */
export function Transfer({ mode, allowance, serviceFee, inputMsisdn, setInputMsisdn, ...props }: Props) {
  const { isEnabled, maximum, available } = allowance;
  const [position, setPosition] = useState(1);
  const isCredit = mode === 'credit';
  const isMovable = maximum > STEP[mode];
  // The end of the rail may lie between two steps.
  const amount = Math.min(Math.round(position * STEP[mode]), maximum);
  const hasReceiver = typeof inputMsisdn !== 'string' || !!getValidDigitsFromTransferNumber(inputMsisdn);
  const heading = strings(`${mode}_transfer_box_heading`);
  const Picture = images.svgImages.dataCreditTransfer;

  return (
    <>
      <KeyboardAwareScrollView bounces={false} contentContainerStyle={styles.content}>
        {/* The picture gives way, so that the number field shows on a short screen too. */}
        <Picture
          width={normalize(340)}
          height={Math.min(normalize(220), screenHeight() * 0.18)}
          style={styles.picture}
        />
        <View style={styles.card}>
          <View style={styles.headingRow}>
            <AppText style={styles.heading} accessibilityRole="header" testID="TransferBoxTitletextID">
              {heading}
            </AppText>
            <AppTouchable
              style={styles.info}
              hitSlop={12}
              onPress={props.onInfo}
              accessibilityLabel={rulesTitle(mode)}
              testID="TransferInfoID"
            >
              <AppText style={styles.infoLetter} testID="TransferITextID">
                i
              </AppText>
            </AppTouchable>
          </View>
          <BalanceBox mode={mode} available={available} serviceFee={serviceFee} />
          <AmountSlider
            min={1}
            max={isMovable ? maximum / STEP[mode] : 2}
            isEnabled={isMovable}
            name={heading}
            label={
              isCredit
                ? inExactDinars(amount)
                : `${amount / 10} ${strings('data_transfer_summary_data_unit').trimStart()}`
            }
            onPosition={setPosition}
            style={[styles.slider, !isEnabled && styles.faded]}
            testID="rangeSliderID"
          />
        </View>

        <AppText style={styles.select} testID="TransferCreditSelectInfoID">
          {formate(
            strings('credit_transfer_select_info'),
            strings(isCredit ? 'credit_transfer_box_title' : 'Data'),
          )}
        </AppText>
        <NumberRow
          receiver={inputMsisdn}
          contacts={props.contacts}
          isEnabled={isEnabled}
          onChange={setInputMsisdn}
          onAdd={props.addButtonActionFunction}
        />
        <AppText style={styles.hint} testID="TransferInfoTextID">
          {strings('transfer_info_text')}
        </AppText>
        {props.listForLatestTransfers.length > 0 && (
          <LatestTransfers
            list={props.listForLatestTransfers}
            isEnabled={isEnabled}
            onChoose={setInputMsisdn}
          />
        )}
      </KeyboardAwareScrollView>
      <Button
        text={strings(isCredit ? 'transfer_submit_button' : 'transfer_data_submit_button')}
        isActive={isEnabled && hasReceiver}
        onPress={() => props.submitButtonActionFunction(amount)}
        style={styles.send}
        inActiveStyle={styles.send}
        testID="TransferButtonID"
      />
    </>
  );
}

function BalanceBox({
  mode,
  available,
  serviceFee,
}: Pick<Props, 'mode' | 'serviceFee'> & { available: number }) {
  const creditText =
    available < STEP.credit ? 'credit_transfer_inner_box_title2' : 'credit_transfer_inner_box_title';
  return (
    <View style={styles.balance}>
      <AppText
        style={styles.balanceText}
        testID={mode === 'credit' ? 'TransferInnerBoxTittleID' : 'TransferInnerBoxTittleTextID'}
      >
        {mode === 'credit'
          ? formate(strings(creditText), getFormattedPrice(available))
          : formate(strings('data_transfer_inner_box_title'), available / 10)}
      </AppText>
      {serviceFee > 0 && (
        <AppText style={styles.fee} testID="TransferChargeInfoTextID">
          {formate(strings('transfer_charge_info'), serviceFee)}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: normalize(20) },
  picture: { alignSelf: 'center' },
  card: { padding: normalize(18), borderRadius: normalize(20), backgroundColor: COLOR_WHITE },
  headingRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: normalize(10) },
  heading: { flexShrink: 1, fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_BLACK },
  info: {
    alignItems: 'center',
    justifyContent: 'center',
    width: normalize(22),
    height: normalize(22),
    borderRadius: normalize(11),
    borderWidth: 1.5,
    borderColor: VIOLET_COLOR,
  },
  infoLetter: { fontFamily: Gilroy.Bold, fontSize: normalize(12), color: VIOLET_COLOR },
  balance: {
    marginTop: normalize(14),
    padding: normalize(12),
    borderRadius: normalize(12),
    backgroundColor: VIOLET_COLOR,
  },
  balanceText: {
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(15),
    color: COLOR_WHITE,
    textAlign: 'center',
  },
  fee: {
    fontFamily: Gilroy.Medium,
    marginTop: normalize(4),
    fontSize: normalize(12),
    color: COLOR_WHITE,
    textAlign: 'center',
  },
  slider: {
    alignSelf: 'center',
    width: normalize(255),
    marginTop: normalize(20),
    marginBottom: normalize(40),
  },
  faded: { opacity: 0.3 },
  select: {
    marginTop: normalize(18),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(15),
    color: COLOR_BLACK,
  },
  hint: { fontFamily: Gilroy.Medium, marginTop: normalize(8), fontSize: normalize(11), color: COLOR_TEXT },
  send: { marginTop: normalize(10), marginBottom: TOP_UP_BUTTON_ROOM },
});
