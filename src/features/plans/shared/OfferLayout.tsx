import { StyleSheet, View } from 'react-native';
import { BundleOfferImage } from '@/features/addons/shared/BundleOfferImage';
import {
  createOfferSetFromOffer,
  getBundleOfferNameByLang,
  getIncludedOffers,
  type PlanOfferAllowance,
} from '@/features/catalogue/state/bundleOffers';
import { strings } from '@/i18n/locale';
import { WHATSAPP_BUNDLE_OFFER_CATALOG_ID } from '@/services/constants/products';
import { isIos } from '@/services/device/platform';
import { formate } from '@/services/format/formate';
import { setTestIdParams } from '@/services/format/testIds';
import { useAppSelector } from '@/services/state/appState';
import {
  BORDER_COLOR,
  COLOR_DISABLE_BUTTON,
  COLOR_NEW_BLACK,
  COLOR_WHITE,
  OFFER_DETAILS_BUTTON_BACKGROUND,
  SETTINGS_SUB_TEXT_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

type Props = {
  offerData?: readonly PlanOfferAllowance[] | null;
  moreInfoVisible?: boolean;
  onMoreInfoClicked?: () => void;
  journeyType?: string | null;
  smallIcons?: boolean;
};

const headingOf = (count: number) => {
  if (!count) return strings('offer_included');
  if (count === 1) return formate(strings('one_offer_included'), count);
  return formate(strings(count > 10 ? 'number_offer_included_above_ten' : 'number_offer_included'), count);
};

/** The partner apps of a plan. The plan tells their number; their icons come with the offer catalogue. */
export function OfferLayout({
  offerData,
  moreInfoVisible,
  onMoreInfoClicked,
  journeyType,
  smallIcons,
}: Props) {
  const catalogue = useAppSelector(state => state.planOfferReducer.planOfferResponse);
  const count = createOfferSetFromOffer(offerData, journeyType).offerSet.size;
  const offers = getIncludedOffers(catalogue, offerData, journeyType);
  const size = normalize(smallIcons ? 25 : 30);

  return (
    <View style={styles.whole}>
      <View style={styles.frame} />
      <AppText
        style={[styles.heading, smallIcons && styles.smallHeading]}
        testID={count ? 'numberOfOffersIncluded' : 'noOffersIncluded'}
      >
        {headingOf(count)}
      </AppText>
      <View style={styles.icons}>
        {offers.map(offer => (
          <View
            key={offer.catalogItemId}
            accessible
            role="img"
            accessibilityLabel={getBundleOfferNameByLang(offer.metaData)}
            style={[styles.icon, offer.catalogItemId !== WHATSAPP_BUNDLE_OFFER_CATALOG_ID && styles.round]}
          >
            <BundleOfferImage bundleOfferItem={offer} active={Boolean(offer.active)} size={size} />
          </View>
        ))}
        {!offers.length && (
          <AppText style={styles.none} testID="noOffersIncluded">
            {strings('no_offer_included')}
          </AppText>
        )}
      </View>
      {moreInfoVisible && (
        <AppTouchable
          {...setTestIdParams('offerDetailsBtnTestId')}
          disabled={!count}
          hitSlop={10}
          onPress={() => onMoreInfoClicked?.()}
          style={[styles.details, !count && styles.noDetails]}
        >
          <AppText style={styles.detailsText} testID="offerDetailsTextTestId">
            {strings('offer_details')}
          </AppText>
        </AppTouchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { alignSelf: 'stretch', alignItems: 'center' },
  // The heading and the button lie across it.
  frame: {
    position: 'absolute',
    top: 10,
    bottom: 14,
    start: 0,
    end: 0,
    borderWidth: 1,
    borderColor: BORDER_COLOR,
    borderRadius: normalize(14),
  },
  heading: {
    paddingHorizontal: 5,
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(15),
    lineHeight: 20,
    textAlign: 'center',
    backgroundColor: COLOR_WHITE,
  },
  smallHeading: { fontSize: normalize(13) },
  icons: {
    alignSelf: 'stretch',
    height: normalize(109),
    flexDirection: 'row',
    flexWrap: 'wrap',
    // On phones a single row would stand at the top without it.
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    overflow: 'hidden',
  },
  icon: { margin: isIos ? 3 : 5 },
  round: { borderRadius: normalize(30), overflow: 'hidden' },
  none: { fontFamily: Gilroy.Medium, fontSize: normalize(14), color: SETTINGS_SUB_TEXT_COLOR },
  details: {
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: normalize(16),
    borderRadius: 14,
    backgroundColor: OFFER_DETAILS_BUTTON_BACKGROUND,
  },
  noDetails: { backgroundColor: COLOR_DISABLE_BUTTON },
  detailsText: { fontFamily: Gilroy.Bold, fontSize: normalize(14), color: COLOR_NEW_BLACK },
});
