import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { CardDetails } from '@/features/payments/shared/CardDetails';
import { BrandPicture } from '@/features/payments/shared/DrawnCard';
import { Heading, Method, parts, PayButton } from '@/features/payments/shared/pageParts';
import { SecurePageModal } from '@/features/payments/shared/SecurePageModal';
import { useCardForm } from '@/features/payments/shared/useCardForm';
import { primaryFirst } from '@/features/payments/state/cardRecords';
import { getCardTypeByValue } from '@/features/payments/state/cardTypes';
import { strings } from '@/i18n/locale';
import { getFormattedPriceNew } from '@/services/format/prices';
import type { ScreenProps } from '@/services/navigation';
import { TOP_UP_MAIN } from '@/services/routes';
import { getState } from '@/services/state/handle';
import { images } from '@/theme/images';
import { useWayBack } from '@/ui/hooks/useBackKey';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { InAppPage } from '@/ui/screens/InAppPage';
import { SheetLink } from '@/ui/sheets/parts';
import { SavedCardChoice } from './SavedCardChoice';
import { Total } from './Total';
import { useCardTopUp } from './useCardTopUp';

const CardIcon = images.svgImages.cardBonus;

const TOTAL_IDS = {
  label: 'AddCreditCardTotalAmountID',
  amount: 'AddCreditCardCurrencyID',
  charge: 'AddCreditCardServiceChargesID',
};

/** Tops the balance up with a saved card or a new one. */
export function AddCreditCard({ navigation, route }: ScreenProps<'ADD_CREDIT_CARD'>) {
  const { payableAmount = 0 } = route.params ?? {};
  const topUp = useCardTopUp(route.params ?? {});
  // A list that arrives later must not change the card under the user's finger.
  const [cards] = useState(() => primaryFirst(getState().creditCardSessionReducer.cardGetResponse ?? []));
  const [isNewCard, setIsNewCard] = useState(false);
  const form = useCardForm();

  useWayBack(() => {
    if (!isNewCard || !topUp.canPay) return false;
    form.clear();
    setIsNewCard(false);
    return true;
  });
  const payWithTyped = () => {
    Keyboard.dismiss();
    topUp.pay({ typed: form.card, shouldSave: form.isSwitchOn });
  };

  return (
    <InAppPage title={strings('top_up_header')} isBusy={topUp.isWaiting}>
      <KeyboardAwareScrollView contentContainerStyle={parts.page}>
        {!isNewCard && <Total price={getFormattedPriceNew(topUp.total)} testIDs={TOTAL_IDS} />}
        {cards.length > 0 && !isNewCard ? (
          <>
            <SavedCardChoice
              cards={cards}
              canPay={topUp.canPay}
              onPay={saved => topUp.pay({ saved })}
              onAddCard={() => setIsNewCard(true)}
            />
            {topUp.canPay && (
              <SheetLink
                text={strings('top_up_credit_payment_change')}
                onPress={() => navigation.navigate(TOP_UP_MAIN, { isChangePaymentMode: true, payableAmount })}
                testID="AddCreditCardPaymentChangeID"
                textTestID="AddCreditCardPaymnetChangeID"
              />
            )}
          </>
        ) : (
          <>
            <Heading testID="AddCreditCardEnterDiffCardID">
              {strings(isNewCard ? 'top_up_credit_add_different_card' : 'top_up_credit_enter_card')}
            </Heading>
            <View style={parts.box}>
              <Method
                picture={<CardIcon width={28} height={28} />}
                text={strings('top_up_from_home_screen_option1')}
                testID="AddCreditCardHomeScreenOption1ID"
              >
                <BrandPicture brand={getCardTypeByValue(form.card.cardNumber)?.type} size={35} />
              </Method>
              <CardDetails {...form.fields} saveText={strings('credit_top_up_save')} />
            </View>
            <PayButton
              text={strings('top_up_credit_pay_now')}
              isActive={topUp.canPay && form.isComplete}
              onPress={payWithTyped}
              testID="poPayWithCardNextId"
            />
          </>
        )}
      </KeyboardAwareScrollView>
      <SecurePageModal />
      {topUp.sheets}
    </InAppPage>
  );
}
