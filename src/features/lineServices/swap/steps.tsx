import { type ComponentProps, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SimRadioButtonOption } from '@/features/newLine/shared/SimRadioButtonOption';
import { getSimRadioButtonOptionText } from '@/features/newLine/shared/simTexts';
import { isRTL, strings } from '@/i18n/locale';
import { CURRENCY_AR } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import { formatBalance, getPrice } from '@/services/format/prices';
import { useAppNavigation } from '@/services/navigation';
import { CHANGE_PASSWORD } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { COLOR_BLACK, NOT_ENOUGH_BALANCE_TEXT_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { button as EveryPressButton } from '@/ui/buttons/OnboardingButton';
import { PasswordInput } from '@/ui/inputs/PasswordInput';
import { SheetLink } from '@/ui/sheets/parts';
import { SimSwapCode } from '../state/simSwap';
import { isEnough } from './swapOrder';

const Pill = (button: ComponentProps<typeof EveryPressButton>) => (
  <EveryPressButton {...button} isShadow={false} style={styles.pill} textStyle={styles.pillText} />
);

const Spinner = ({ size }: { size: 'small' | 'large' }) => (
  <ActivityIndicator
    accessibilityLabel={strings('loader_loading_message')}
    size={size}
    color={VIOLET_COLOR}
  />
);

/** Without a price, the list is still being read. */
const Price = ({ price }: { price?: number }) => (
  <>
    <AppText style={styles.text} testID="SimSwapCompletePaymentTextID">
      {strings('sim_swap_please_complete_payment')}
    </AppText>
    <AppText style={styles.text} testID="SimSwapPriceOfServiceTextID">
      {strings('sim_swap_price_of_service')}
    </AppText>
    {price === undefined ? (
      <Spinner size="small" />
    ) : (
      <AppText style={[styles.text, styles.price]} testID="SimSwapCurrencyTextID">
        {getPrice(price)} {isRTL() ? CURRENCY_AR : 'IQD'}
      </AppText>
    )}
  </>
);

const simSwapTexts = { getSimRadioButtonOptionText };

export const useSimSwapTextFromApi = () => simSwapTexts;

function SimKinds() {
  const { simSwapData, isSimSwapDataLoading } = useSlice('simSwapPriceReducer');
  const { chooseYourSimTypeSelectedSimOption: chosen } = useSlice('chooseYourSimTypeReducer');
  const rows = [...simSwapData].reverse().map((row, index) => {
    const isCard = row.code === SimSwapCode.SIMSWAP;
    return (
      <SimRadioButtonOption
        key={index}
        option={isCard ? 'SIM' : 'ESIM'}
        text={getSimRadioButtonOptionText(row)}
        selectedSimOption={chosen}
        dataTestId={isCard ? 'radioButtonOptionSimTestId' : 'radioButtonOptionESimTestId'}
      />
    );
  });
  return (
    <>
      <AppText style={[styles.text, styles.heading]} testID="ChooseYourSimTypeHeadingTestId">
        {strings('choose_your_sim_type_heading')}
      </AppText>
      {isSimSwapDataLoading ? <Spinner size="large" /> : rows}
    </>
  );
}

type InformationProps = { areEsimsOffered: boolean; price?: number; onNext: () => void };

export const InformationStep = ({ areEsimsOffered, price, onNext }: InformationProps) => (
  <>
    <AppText style={styles.text} testID="SimSwapInfoTextTestId">
      {strings('sim_swap_info')}
    </AppText>
    {areEsimsOffered ? <SimKinds /> : <Price price={price} />}
    <View style={styles.room} />
    <Pill
      text={strings('Next')}
      isActive={price !== undefined}
      onPress={onNext}
      testID="SimSwapNextPressID"
      textTestID="SimSwapNextTextID"
    />
  </>
);

type PasswordProps = { isRejected: boolean; onValidate: (password: string) => void };

export function PasswordStep({ isRejected, onValidate }: PasswordProps) {
  const navigation = useAppNavigation();
  const [password, setPassword] = useState('');
  const validate = () => password && onValidate(password);
  return (
    <>
      <PasswordInput
        titleText={strings('sim_swap_enter_password')}
        inputTitleStyle={[styles.text, styles.label]}
        placeholder={strings('sim_swap_enter_password_placeholder')}
        value={password}
        onChangeText={setPassword}
        onSubmitEditing={validate}
        errorText={isRejected ? strings('sim_swap_incorrect_password') : ''}
        errorStyle={styles.rejection}
        testID="SimSwapEnterPasswordID"
        testIDLabel="SimSwapEnterPasswordTextID"
        testIDError="SimSwapEnterIncorrectPasswordTextID"
      />
      <Pill
        text={strings('sim_swap_validate_password')}
        isActive={!!password}
        onPress={validate}
        testID="SimSwapValidatePasswordPressID"
        textTestID="SimSwapValidatePasswordTextID"
      />
      <SheetLink
        text={strings('sim_swap_forgot_password')}
        onPress={() => navigation.navigate(CHANGE_PASSWORD, { inApp: true })}
        testID="SimSwapForgotPasswordPressID"
        textTestID="SimSwapForgotPasswordTextID"
      />
    </>
  );
}

type PaymentProps = Record<'onCash' | 'onBalance' | 'onTopUp' | 'onCancel', () => void> & {
  price?: number;
  balance: number;
};

export function PaymentStep({ price, balance, onCash, onBalance, onTopUp, onCancel }: PaymentProps) {
  const hasPrice = price !== undefined;
  const isShort = hasPrice && !isEnough(balance, price);
  return (
    <>
      <Price price={price} />
      <Pill
        text={strings('sim_swap_cod')}
        isActive={hasPrice}
        onPress={onCash}
        testID="SimSwapCODPressID"
        textTestID="SimSwapCODTextID"
      />
      <Pill
        text={strings(isShort ? 'sim_swap_top_up' : 'sim_swap_use_your_balance')}
        isActive={hasPrice}
        onPress={isShort ? onTopUp : onBalance}
        testID="SimSwapBalancePressID"
        textTestID="SimSwapYourBalanceTextID"
      />
      <AppText style={[styles.text, isShort && styles.short]} testID="SimSwapBalanceInfoTextID">
        {formate(strings('sim_swap_balance_info'), formatBalance(Math.trunc(balance)))}
      </AppText>
      <SheetLink
        text={strings('cancel')}
        onPress={onCancel}
        testID="SimSwapCancelPressID"
        textTestID="SimSwapCancelTextID"
      />
    </>
  );
}

const styles = StyleSheet.create({
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(16), color: COLOR_BLACK, textAlign: 'center' },
  heading: { marginTop: normalize(10), fontFamily: Gilroy.Bold, fontSize: normalize(18) },
  price: { fontFamily: Gilroy.Bold, fontSize: normalize(26), color: VIOLET_COLOR },
  short: { color: NOT_ENOUGH_BALANCE_TEXT_COLOR },
  label: { marginBottom: normalize(8), textAlign: 'left' },
  rejection: { marginTop: normalize(6), fontSize: normalize(13) },
  room: { flex: 1 },
  pill: { width: '90%', marginTop: normalize(4), backgroundColor: VIOLET_COLOR },
  pillText: { fontFamily: Gilroy.Bold, fontSize: normalize(16) },
});
