import { type Ref, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BrandPicture } from '@/features/payments/shared/DrawnCard';
import { Heading, OutlinedButton, parts, PayButton } from '@/features/payments/shared/pageParts';
import type { SavedCard } from '@/features/payments/state/cards';
import { strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { VIOLET_COLOR } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { LeftToRight } from '@/ui/LeftToRight';
import { framedLook } from '@/ui/sheets/looks';
import { Sheet, type SheetHandle } from '@/ui/sheets/Sheet';

type Props = {
  ref?: Ref<SheetHandle>;
  cards: SavedCard[];
  /** Neither press closes the sheet. */
  onPay: (card: SavedCard) => void;
  onAddCard: () => void;
};

/** Offers the cards beside the primary one. */
export function SavedCardsSheet({ ref, cards, onPay, onAddCard }: Props) {
  const [selected, setSelected] = useState<SavedCard>();
  const title = strings('top_up_credit_save_type');

  return (
    <Sheet
      ref={ref}
      name={title}
      height={normalize(isIos ? 440 : 415)}
      openDuration={250}
      animationType="fade"
      closeOnDragDown
      dragFromTopOnly
      customStyles={{ ...framedLook, container: [framedLook.container, styles.body] }}
    >
      <View style={styles.content}>
        <Heading testID="AddCreditCardNonPrmryCrdTypeID">{title}</Heading>
        <ScrollView role="radiogroup" aria-label={title} style={styles.list}>
          {cards.map(card => (
            <AppTouchable
              key={card.id}
              accessibilityRole="radio"
              aria-checked={card === selected}
              style={[parts.row, styles.card]}
              onPress={() => setSelected(card === selected ? undefined : card)}
              testID="AddCreditCardOtherCardSelectedID"
            >
              <BrandPicture brand={card.paymentMethodDetail?.brand} size={25} />
              <LeftToRight>
                <AppText style={[parts.text, styles.number]} testID="AddCreditCardNonPrmryCrdNumberID">
                  {`**** **** **** ${card.paymentMethodDetail?.maskedCardNumber?.slice(-4) ?? ''}`}
                </AppText>
              </LeftToRight>
              <View style={styles.radio}>{card === selected && <View style={styles.dot} />}</View>
            </AppTouchable>
          ))}
        </ScrollView>
        <PayButton
          text={strings('top_up_credit_pay_now')}
          isActive={Boolean(selected)}
          onPress={() => selected && onPay(selected)}
          testID="AddCreditCardPayNowButtonID"
        />
        <OutlinedButton
          text={strings('add_a_new_card')}
          onPress={onAddCard}
          testID="AddCreditCardAddNewCardButtonID"
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  body: { borderRadius: normalize(20) },
  content: { gap: normalize(10), paddingHorizontal: normalize(20), paddingTop: normalize(10) },
  list: { flexGrow: 0, height: normalize(180) },
  card: { minHeight: normalize(50) },
  number: { writingDirection: 'ltr' },
  radio: {
    width: 22,
    height: 22,
    marginStart: 'auto',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: VIOLET_COLOR,
    borderRadius: 11,
  },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: VIOLET_COLOR },
});
