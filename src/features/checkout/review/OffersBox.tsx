import { StyleSheet, View } from 'react-native';
import { BundleOfferImage } from '@/features/addons/shared/BundleOfferImage';
import { getIncludedOffers, type PlanOfferAllowance } from '@/features/catalogue/state/bundleOffers';
import { strings } from '@/i18n/locale';
import { WHATSAPP_BUNDLE_OFFER_CATALOG_ID } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import { useAppSelector } from '@/services/state/appState';
import { DUE_BALACE_BG, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';

type Props = { allowances: PlanOfferAllowance[] | undefined; journeyType: string };

/** The partner apps that the plan lets one choose from, if any. */
export function OffersBox({ allowances, journeyType }: Props) {
  const catalogue = useAppSelector(state => state.planOfferReducer.planOfferResponse);
  const offers = getIncludedOffers(catalogue, allowances, journeyType);
  if (!offers.length) return null;
  return (
    <View style={styles.box}>
      <AppText style={styles.text}>
        {formate(
          strings(offers.length > 10 ? 'number_offer_included_above_ten' : 'number_offer_included'),
          offers.length,
        )}
      </AppText>
      <View style={styles.icons}>
        {offers.map(offer => (
          <View
            key={offer.catalogItemId}
            style={[styles.frame, offer.catalogItemId !== WHATSAPP_BUNDLE_OFFER_CATALOG_ID && styles.round]}
          >
            <BundleOfferImage bundleOfferItem={offer} active={Boolean(offer.active)} size={30} />
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    gap: normalize(10),
    padding: normalize(12),
    borderWidth: 1,
    borderColor: DUE_BALACE_BG,
    borderRadius: 6,
  },
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(14), color: VIOLET_COLOR_V2 },
  icons: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  frame: { width: 30, height: 30 },
  round: { overflow: 'hidden', borderRadius: 15 },
});
