import { ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { IS_SAVE_CARD_ENABLED } from '@/services/constants/products';
import type { ScreenProps } from '@/services/navigation';
import { PAYMENT_SETTINGS_ADD_CARD_ROUTE } from '@/services/routes';
import { Gilroy } from '@/theme/fonts';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { DraggedList } from '@/ui/DraggedList';
import { InAppPage } from '@/ui/screens/InAppPage';
import { Heading, OutlinedButton, parts } from '../shared/pageParts';
import { CardRow } from './CardRow';
import { CardsHeading } from './CardsHeading';
import { useSavedCards } from './useSavedCards';

/** The saved cards: one is dragged to the top to make it the primary card, and swiped to delete it. */
export function PaymentSettings({ navigation }: ScreenProps<'PAYMENT_SETTINGS'>) {
  const { cards, hasNone, isBusy, move, remove, sheets } = useSavedCards();

  return (
    <InAppPage title={strings('payment_settings_page_title_text')} isBusy={isBusy}>
      <ScrollView contentContainerStyle={[parts.page, styles.page]}>
        <CardsHeading
          headingTestID="paymentSettingsPrefferedMethodID"
          methodTestID="paymentSettingsCreditOrDebitCardID"
          hasDivider={cards.length > 0}
        />
        {cards.length > 0 && (
          <Heading style={parts.text} testID="paymentSettingsPrimaryCardID">
            {strings('payment_settings_primary_card')}
          </Heading>
        )}
        <DraggedList
          items={cards}
          canLift={index => index > 0}
          onDrop={move}
          renderItem={(card, index) => (
            <CardRow
              // What was opened for one card must not offer to delete the next one in its place.
              key={card.id}
              card={card}
              isPrimary={index === 0}
              onMakePrimary={() => move(index, 0)}
              onDelete={() => remove(card)}
            />
          )}
          renderAfter={index => index === 0 && cards.length > 1 && <OthersHeading />}
        />
        {IS_SAVE_CARD_ENABLED && hasNone && (
          <AppText
            style={[parts.text, styles.centred, styles.none]}
            testID="paymentSettingsNoCardAvailableID"
          >
            {strings('payment_settings_no_card_available_message')}
          </AppText>
        )}
        {IS_SAVE_CARD_ENABLED && (
          <OutlinedButton
            text={strings('payment_settings_add_new_card_button_text')}
            onPress={() => navigation.navigate(PAYMENT_SETTINGS_ADD_CARD_ROUTE)}
            testID="paymentSettingsAddNewCardButtonID"
          />
        )}
      </ScrollView>
      {sheets}
    </InAppPage>
  );
}

const OthersHeading = () => (
  <View style={styles.others}>
    <Heading style={parts.text} testID="paymentSettingsOtherCardID">
      {strings('payment_settings_other_cards_text')}
    </Heading>
    <AppText style={[parts.text, styles.centred, styles.hint]} testID="paymentSettingsDragHintID">
      {strings('payment_settings_drag_hint')}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  page: { paddingBottom: TOP_UP_BUTTON_ROOM },
  others: { gap: normalize(8), marginVertical: normalize(10) },
  centred: { fontFamily: Gilroy.Medium, textAlign: 'center' },
  hint: { fontSize: normalize(12) },
  none: { marginBottom: normalize(16) },
});
