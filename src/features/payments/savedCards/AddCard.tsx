import { useRef, useState } from 'react';
import { Keyboard, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import type { ScreenProps } from '@/services/navigation';
import { useRequest } from '@/ui/hooks/useRequest';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { InAppPage } from '@/ui/screens/InAppPage';
import { CardErrorBottomSheet } from '@/ui/sheets/CardErrorBottomSheet';
import { PaymentSuccessBottomSheet } from '@/ui/sheets/PaymentSuccessBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { CardDetails } from '../shared/CardDetails';
import { BrandPicture } from '../shared/DrawnCard';
import { parts, PayButton } from '../shared/pageParts';
import { SecurePageModal } from '../shared/SecurePageModal';
import { useCardForm } from '../shared/useCardForm';
import { usePayingScreen } from '../shared/usePayingScreen';
import type { CardFailure } from '../state/cardChain';
import { getCardTypeByValue } from '../state/cardTypes';
import { reloadSavedCards } from '../state/subscriber';
import { CardsHeading } from './CardsHeading';
import { type NewCard, proveCard } from './proveCard';

/** Saves a card for later payments. */
export function AddCard({ navigation }: ScreenProps<'PAYMENT_SETTINGS_ADD_CARD_ROUTE'>) {
  const screen = usePayingScreen();
  const form = useCardForm();
  const [isSaved, setIsSaved] = useState(false);
  const lastFailure = useRef<Partial<CardFailure>>(undefined);
  const successSheet = useRef<SheetHandle>(null);
  const errorSheet = useRef<SheetHandle>(null);

  const saving = useRequest((card: NewCard) => proveCard(card, screen), {
    onAnswer: () => {
      setIsSaved(true);
      successSheet.current?.open();
    },
    onError: async failure => {
      lastFailure.current = failure;
      if (failure?.isInDoubt) reloadSavedCards();
      if (!failure?.isSilent) errorSheet.current?.open();
      const report = await failure?.report;
      if (report?.is === 'error' && lastFailure.current === failure) errorSheet.current?.open();
    },
  });

  const add = () => {
    Keyboard.dismiss();
    saving.send({ card: form.card, preferred: form.isSwitchOn, session: lastFailure.current?.keptSession });
    lastFailure.current = undefined;
  };
  const finish = () => {
    trackEvent(strings('event_card_change'));
    reloadSavedCards();
    navigation.goBack();
  };

  return (
    <InAppPage
      title={strings('payment_settings_page_title_text')}
      isBusy={saving.isBusy && !screen.isPageOpen}
    >
      <KeyboardAwareScrollView contentContainerStyle={parts.page}>
        <CardsHeading
          headingTestID="AddCardPreferredPaymentMethodID"
          methodTestID="AddCardCreditOrDebitCardID"
        />
        <View style={parts.box}>
          <BrandPicture brand={getCardTypeByValue(form.card.cardNumber)?.type} size={35} />
          <CardDetails {...form.fields} isAddCard />
        </View>
        <PayButton
          text={strings('payment_settings_add_card_text')}
          isActive={form.isComplete && !isSaved}
          onPress={add}
          testID="AddCardButtonID"
        />
      </KeyboardAwareScrollView>
      <SecurePageModal />
      <PaymentSuccessBottomSheet
        ref={successSheet}
        message={strings('payment_settings_add_card_success_message')}
        onClose={finish}
      />
      <CardErrorBottomSheet ref={errorSheet} message={strings('payment_settings_add_card_error_message')} />
    </InAppPage>
  );
}
