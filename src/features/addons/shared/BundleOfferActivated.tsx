import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { BundleOfferSection } from '@/features/catalogue/state/bundleOffers';
import type { UsageLine } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { getLocaleNameTranslation } from '@/i18n/localizedNames';
import { setTestIdParams } from '@/services/format/testIds';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { BundleOfferImage } from './BundleOfferImage';
import { cardStyles } from './cardStyles';

type Props = {
  activeOfferList?: UsageLine[];
  allAvailableOffers?: BundleOfferSection[];
  title?: string;
  note?: string;
  disableControls?: boolean;
};

/** The partner apps that the subscriber has. */
export const BundleOfferActivated = ({
  activeOfferList = [],
  allAvailableOffers = [],
  title = strings('bundle_offer_in_app_activated_offer_title'),
  note = strings('bundle_offer_in_app_note'),
  disableControls = false,
}: Props) => {
  const offers = useMemo(() => {
    const all = allAvailableOffers.flatMap(group => group.offers ?? []);
    return activeOfferList.flatMap(
      ({ parentCatalogItemId }) => all.findLast(offer => offer.catalogItemId === parentCatalogItemId) ?? [],
    );
  }, [activeOfferList, allAvailableOffers]);

  if (!offers.length) return null;
  return (
    <View style={cardStyles.card} {...setTestIdParams('bundleOfferSubmitView')}>
      <AppText style={cardStyles.title} accessibilityRole="header" testID="bundleOfferSubmitViewTitle">
        {title}
      </AppText>
      <View style={styles.offers}>
        {offers.map(offer => (
          <View key={offer.catalogItemId} style={styles.offer}>
            <BundleOfferImage
              bundleOfferItem={offer}
              active
              size={normalize(52)}
              opacity={disableControls ? 0.5 : 1}
            />
            <AppText style={styles.name} numberOfLines={2} ellipsizeMode="tail" testID="bundleOfferNameID">
              {getLocaleNameTranslation(offer.metaData)}
            </AppText>
          </View>
        ))}
      </View>
      <AppText style={styles.note} testID="bundleOfferSubmitViewNote">
        {note}
      </AppText>
    </View>
  );
};

const styles = StyleSheet.create({
  offers: { flexDirection: 'row', flexWrap: 'wrap', gap: normalize(18), marginTop: normalize(16) },
  offer: { alignItems: 'center', maxWidth: normalize(120) },
  name: {
    marginTop: normalize(6),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(13),
    textAlign: 'center',
  },
  note: { marginTop: normalize(16), fontFamily: Gilroy.Medium, fontSize: normalize(13) },
});
