import { useRef } from 'react';
import { Image, StyleSheet } from 'react-native';
import { reloadAndGoHome } from '@/features/home/shared/afterPurchase';
import { usePlanInForce } from '@/features/line/state/planValidity';
import { lackingFor } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { DATA_BOOSTER, SMS_BOOSTER, VOICE_BOOSTER } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import { getFormattedPrice } from '@/services/format/prices';
import type { ScreenProps } from '@/services/navigation';
import { COLOR_NEW_BLACK, NOT_ENOUGH_BALANCE_TEXT_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { Loader } from '@/ui/loaders/Loader';
import { inPicture } from '@/ui/screenHeight';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import { PaymentSuccessBottomSheet } from '@/ui/sheets/PaymentSuccessBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { CardTitle, PlanPage } from '../choice/PlanPage';
import { PricePill } from '../choice/prices';
import { BoosterConfirmationSheet } from './BoosterConfirmationSheet';
import { getBoosterDays } from './boosterOptions';
import { ItemScrollerWithButtons, SmsBar } from './pickers';
import { useBooster } from './useBooster';

const KINDS = {
  [DATA_BOOSTER]: {
    title: 'plan_booster_data',
    none: 'no_data_booster_text',
    testID: 'PlanBoosterDataBoosterID',
    picture: images.dataBooster,
    height: 480,
  },
  [VOICE_BOOSTER]: {
    title: 'plan_booster_voice',
    none: 'no_voice_booster_text',
    testID: 'PlanBoosterVoiceBoosterID',
    picture: images.voiceBooster,
    height: 520,
  },
  [SMS_BOOSTER]: {
    title: 'plan_booster_sms',
    none: 'no_sms_booster',
    testID: 'PlanBoosterSMSBoosterTextID',
    picture: images.smsBooster,
    height: 445,
  },
} as const;

/** More data, minutes or messages, until the plan ends. */
export function PlanBooster({ navigation, route }: ScreenProps<'PLAN_BOOSTER'>) {
  const { boosterType } = route.params;
  const inForce = usePlanInForce();
  const confirmation = useRef<SheetHandle>(null);
  const successSheet = useRef<SheetHandle>(null);
  const failureSheet = useRef<SheetHandle>(null);
  const { amounts, total, balance, ...booster } = useBooster(boosterType, {
    onBought: () => successSheet.current?.open(),
    onFailed: () => failureSheet.current?.open(),
  });

  const { title, none, testID, picture, height } = KINDS[boosterType];
  const isShort = total !== undefined && lackingFor(total, balance) > 0;

  const footer = (
    <>
      <Button
        text={strings(isShort ? 'plan_booster_top_up' : 'plan_booster_pay_now')}
        isActive={total !== undefined}
        style={styles.pay}
        onPress={() => confirmation.current?.open()}
        testID="PlanBoosterPayNowButton"
      />
      <AppText style={[styles.note, isShort && styles.short]} testID="PlanBoosterWalletBalanceID">
        {formate(
          strings('plan_booster_available_balance'),
          getFormattedPrice(Math.floor(Math.max(0, balance))),
        )}
      </AppText>
    </>
  );

  return (
    <>
      <PlanPage
        title={strings('plan_booster_title')}
        isHeaderCurved={false}
        isWaiting={booster.isPricing}
        cardStyle={styles.card}
        footer={footer}
      >
        <Image source={picture} accessible={false} style={[styles.picture, { height: inPicture(height) }]} />
        <CardTitle text={strings(title)} testID={testID} />
        {total === undefined ? (
          <AppText style={styles.note}>{strings(none)}</AppText>
        ) : (
          <>
            {boosterType === SMS_BOOSTER ? (
              <SmsBar {...amounts} />
            ) : (
              <ItemScrollerWithButtons
                {...amounts}
                itemUnit={strings(boosterType === DATA_BOOSTER ? 'plan_selection_gb' : 'plan_selection_mins')}
              />
            )}
            <PricePill
              text={formate(strings('plan_booster_validity'), getBoosterDays(inForce))}
              testID="PlanBoosterValidityID"
            />
            <AppText style={styles.price} testID="PlanBoosterPriceID">
              {formate(strings('plan_booster_iqd'), getFormattedPrice(total))}
            </AppText>
          </>
        )}
      </PlanPage>
      <BoosterConfirmationSheet
        ref={confirmation}
        totalAmount={total}
        balanceAmount={balance}
        onConfirm={booster.onConfirmation}
      />
      <PaymentSuccessBottomSheet
        ref={successSheet}
        message={strings('plan_booster_payment_successfull')}
        onClose={() => reloadAndGoHome(navigation)}
      />
      <FailureBottomSheet
        ref={failureSheet}
        title={strings('booster_order_failed_title')}
        message={strings('booster_order_failed_message')}
      />
      <Loader loading={booster.isOrdering} />
    </>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: '10%', paddingTop: inPicture(185), overflow: 'hidden' },
  picture: { position: 'absolute', top: 0, width: inPicture(388), alignSelf: 'center' },
  price: {
    marginTop: normalize(14),
    fontFamily: Gilroy.Extrabold,
    fontSize: normalize(28),
    color: COLOR_NEW_BLACK,
    textAlign: 'center',
  },
  pay: { width: '80%' },
  note: {
    marginTop: normalize(10),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(15),
    color: COLOR_NEW_BLACK,
    textAlign: 'center',
  },
  short: { color: NOT_ENOUGH_BALANCE_TEXT_COLOR },
});
