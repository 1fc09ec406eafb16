import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type BundleOfferSection, getBundleOfferNameByLang } from '@/features/catalogue/state/bundleOffers';
import type { BundleOffer } from '@/features/catalogue/state/catalogue';
import { strings } from '@/i18n/locale';
import { getLocaleNameTranslation } from '@/i18n/localizedNames';
import { formate } from '@/services/format/formate';
import { setTestIdParams } from '@/services/format/testIds';
import { BOX_BORDER_COLOR, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { useOnChange } from '@/ui/hooks/timing';
import { BundleOfferImage } from './BundleOfferImage';

const CheckMark = ({ isChosen }: { isChosen: boolean }) => {
  const Tick = images.svgImages.planSelection.whiteTick;
  return (
    <View style={[styles.mark, isChosen && styles.chosenMark]}>
      {isChosen && <Tick width={normalize(14)} height={normalize(14)} />}
    </View>
  );
};

type Props = {
  offerSection: BundleOfferSection;
  onSectionOffersSelected: (offers: BundleOffer[], groupId?: number | string) => void;
  disableControls: boolean;
  sectionIndex?: number;
};

/** One group of partner apps. Of several allowed ones each can be taken back, of a single one only changed. */
export const OfferSection = ({
  offerSection,
  onSectionOffersSelected,
  disableControls,
  sectionIndex = 0,
}: Props) => {
  const { offers = [], metaData, groupId, maxOfferAllowed: allowance = 1 } = offerSection;
  const isMultiple = allowance > 1;
  const [chosenIds, setChosenIds] = useState<string[]>([]);
  const isChosen = ({ catalogItemId }: BundleOffer) => chosenIds.includes(catalogItemId);
  const isFull = chosenIds.length >= allowance;

  useOnChange(chosenIds, () => onSectionOffersSelected(offers.filter(isChosen), groupId));

  const choose = (offer: BundleOffer) => {
    const { catalogItemId } = offer;
    if (!isMultiple) setChosenIds([catalogItemId]);
    else if (isChosen(offer)) setChosenIds(chosenIds.filter(id => id !== catalogItemId));
    else if (!isFull) setChosenIds([...chosenIds, catalogItemId]);
  };

  if (allowance < 1) return null;
  return (
    <View style={styles.section} {...setTestIdParams(`bundleOfferSection${sectionIndex}`)}>
      <AppText style={styles.name}>{getBundleOfferNameByLang(metaData)}</AppText>
      <AppText style={styles.allowance}>
        {isMultiple
          ? formate(strings('offer_activation_choose_up_to'), allowance)
          : strings('offer_activation_choose_any_one')}
      </AppText>
      {offers.map((offer, index) => (
        <AppTouchable
          key={offer.catalogItemId}
          style={styles.offer}
          disabled={disableControls}
          onPress={() => choose(offer)}
          {...setTestIdParams(`bundleOfferChoice${index}`)}
          accessibilityRole={isMultiple ? 'checkbox' : 'radio'}
          aria-checked={isChosen(offer)}
        >
          <CheckMark isChosen={isChosen(offer)} />
          <BundleOfferImage
            bundleOfferItem={offer}
            active={!isFull || isChosen(offer)}
            size={normalize(35)}
            opacity={disableControls ? 0.5 : 1}
          />
          <AppText style={styles.offerName}>{getLocaleNameTranslation(offer.metaData)}</AppText>
        </AppTouchable>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  section: { marginTop: normalize(18) },
  name: { fontFamily: Gilroy.Bold, fontSize: normalize(16) },
  allowance: { marginBottom: normalize(4), fontFamily: Gilroy.Medium, fontSize: normalize(13) },
  offer: { flexDirection: 'row', alignItems: 'center', paddingVertical: normalize(8), gap: normalize(12) },
  offerName: { flex: 1, fontFamily: Gilroy.Semibold, fontSize: normalize(15) },
  mark: {
    width: normalize(24),
    height: normalize(24),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: BOX_BORDER_COLOR,
    borderRadius: normalize(12),
    backgroundColor: COLOR_WHITE,
  },
  chosenMark: { borderColor: VIOLET_COLOR, backgroundColor: VIOLET_COLOR },
});
