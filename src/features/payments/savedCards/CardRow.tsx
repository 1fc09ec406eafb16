import { Pressable, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { LeftToRight } from '@/ui/LeftToRight';
import { SwipedRow } from '@/ui/SwipedRow';
import { BrandPicture, DrawnCard, maskedNumber } from '../shared/DrawnCard';
import { parts } from '../shared/pageParts';
import type { SavedCard } from '../state/cards';
import { CARD_TYPES_LABELS_ENUM } from '../state/cardTypes';

type Props = { card: SavedCard; isPrimary: boolean; onMakePrimary: () => void; onDelete: () => void };

const { PaymentSettingsDelete } = images.svgImages.paymentSettings;

const PRIMARY_IDS = {
  number: 'paymentSettingsPrimaryCardNumberID',
  name: 'paymentSettingsPrimaryCardNameID',
  expiry: 'paymentSettingsPrimaryCardExpiryID',
};

const endingOf = (card: SavedCard) => card.paymentMethodDetail?.maskedCardNumber?.slice(-4) ?? '';

/** A saved card, which a swipe offers to delete. */
export const CardRow = ({ card, isPrimary, onMakePrimary, onDelete }: Props) => (
  <SwipedRow
    style={styles.row}
    action={
      <View style={[parts.box, styles.bin]}>
        <PaymentSettingsDelete width={22} height={22} />
      </View>
    }
    actionLabel={formate(strings('spoken_delete_card'), endingOf(card))}
    actionTestID="paymentSettingsDeleteCard"
    onAction={onDelete}
  >
    {isPrimary ? (
      <DrawnCard card={card} testIDs={PRIMARY_IDS} />
    ) : (
      <OtherCard card={card} onMakePrimary={onMakePrimary} />
    )}
  </SwipedRow>
);

function OtherCard({ card, onMakePrimary }: Pick<Props, 'card' | 'onMakePrimary'>) {
  const { brand, maskedCardNumber } = card.paymentMethodDetail ?? {};
  const label = CARD_TYPES_LABELS_ENUM[brand?.toLowerCase() ?? ''];
  return (
    <View style={[parts.box, parts.row]} testID="paymentSettingsDragCard">
      <BrandPicture brand={brand} size={35} />
      <View style={styles.texts}>
        <AppText style={parts.text} testID="paymentSettingsCardTypesID">
          {label ? strings(label) : brand}
        </AppText>
        <LeftToRight>
          <AppText style={[parts.text, styles.number]} testID="paymentSettingsOtherCardNumberID">
            {maskedNumber(maskedCardNumber ?? '', 'x', '  -  ')}
          </AppText>
        </LeftToRight>
      </View>
      {/* What fingers do by dragging, keyboards and screen readers do here. */}
      <Pressable
        role="button"
        aria-label={`${strings('payment_settings_primary_card_text')}: ${endingOf(card)}`}
        style={[StyleSheet.absoluteFill, styles.untouchable]}
        onPress={onMakePrimary}
        accessibilityActions={[{ name: 'activate' }]}
        onAccessibilityAction={onMakePrimary}
        onAccessibilityTap={onMakePrimary}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginBottom: normalize(10) },
  bin: { padding: 13 },
  texts: { flex: 1, alignItems: 'flex-start', gap: 4 },
  number: { fontFamily: Gilroy.Medium, fontSize: normalize(14), writingDirection: 'ltr' },
  untouchable: { pointerEvents: 'none' },
});
