import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { BundleOfferImage } from '@/features/addons/shared/BundleOfferImage';
import {
  getBundleOfferCountAndInformation,
  getBundleOfferNameByLang,
  getIncludedOffers,
  getPlanOfferDetailByLang,
  grantsOffers,
} from '@/features/catalogue/state/bundleOffers';
import type { BundleOffer, PlanCombination } from '@/features/catalogue/state/catalogue';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { setTestIdParams } from '@/services/format/testIds';
import { useAppSelector } from '@/services/state/appState';
import { BOX_BORDER_COLOR, COLOR_BLACK, COLOR_WHITE, DARK_BLUE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { shadow } from '@/ui/shadow';

/** The sheet never opens on this group. */
const PASSED_OVER_GROUP = '1';
/** The group that even the smallest plan has. */
const BASIC_GROUP = '8';

type Props = {
  plan: PlanCombination;
  journeyType?: string | null;
  chosenGroupId?: string;
  onChooseGroup: (groupId: string) => void;
};

/** The lower part of the offer sheet: a plan's partner apps, group by group. */
export function PlanOffers({ plan, journeyType, chosenGroupId, onChooseGroup }: Props) {
  const catalogue = useAppSelector(state => state.planOfferReducer.planOfferResponse);
  const [tapped, setTapped] = useState<BundleOffer>();
  const offers = getIncludedOffers(catalogue, plan.offers, journeyType);
  if (!offers.length) return null;

  const nameOf = (groupId: string) =>
    getBundleOfferCountAndInformation(catalogue?.bundleOffers?.[groupId]?.metaData).offerName;
  const groups = (plan.offers ?? []).map(group => ({ ...group, groupId: String(group?.groupId) }));
  const shown = groups.find(({ groupId }) =>
    chosenGroupId ? groupId === chosenGroupId : groupId !== PASSED_OVER_GROUP,
  );
  const listed = offers.filter(({ catalogItemId }) => shown?.catalogItemIds?.includes(catalogItemId));
  const summary = groups
    .filter(grantsOffers)
    .map(group => `${group.maxOfferAllowed} ${nameOf(group.groupId)}`);

  const chooseGroup = (groupId: string) => {
    onChooseGroup(groupId);
    setTapped(undefined);
  };

  return (
    <>
      <View style={styles.summary}>
        <AppText style={styles.summaryText}>{summary.join(' ')}</AppText>
      </View>
      <AppText style={styles.title} testID="includingOfferTestId">
        {strings('plan_selector_free_apps_included')}
      </AppText>
      <View role="tablist" style={styles.chips}>
        {groups
          .filter(({ catalogItemIds }) => catalogItemIds?.length)
          .map(group => (
            <AppTouchable
              key={group.groupId}
              accessibilityRole="tab"
              aria-selected={group === shown}
              onPress={() => chooseGroup(group.groupId)}
              style={[styles.chip, group === shown && styles.chosenChip]}
            >
              <AppText
                style={[styles.chipText, group === shown && styles.chosenChipText]}
                testID="offerDescriptionNameTestId"
              >
                {nameOf(group.groupId)}
              </AppText>
            </AppTouchable>
          ))}
      </View>
      {listed.length ? (
        <ScrollView
          horizontal
          bounces={false}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.tiles}
        >
          {listed.map(offer => (
            <Tile key={offer.catalogItemId} offer={offer} onPress={() => setTapped(offer)} />
          ))}
        </ScrollView>
      ) : (
        <View style={styles.none}>
          <Image
            source={images.svgImages.NoOffer}
            resizeMode="contain"
            style={styles.noOffer}
            accessible={false}
          />
          <AppText style={styles.heading}>
            {formate(strings('plan_selector_includes_only'), nameOf(BASIC_GROUP))}
          </AppText>
        </View>
      )}
      {tapped && <Details offer={tapped} />}
    </>
  );
}

function Tile({ offer, onPress }: { offer: BundleOffer; onPress: () => void }) {
  const name = getBundleOfferNameByLang(offer.metaData);
  return (
    <AppTouchable {...setTestIdParams(`offerImage${name}_active`)} onPress={onPress} style={styles.tile}>
      <BundleOfferImage bundleOfferItem={offer} active size={normalize(58)} />
      <AppText style={styles.text} testID={`${name}_id_active`}>
        {name}
      </AppText>
    </AppTouchable>
  );
}

function Details({ offer }: { offer: BundleOffer }) {
  const { heading, description } = getPlanOfferDetailByLang(offer);
  return (
    <View aria-live="polite" style={styles.details}>
      <AppText style={styles.heading} testID="selectedOfferHeadingTestId">
        {heading}
      </AppText>
      <AppText style={styles.text} testID="selectedOfferDescriptionTestId">
        {description}
      </AppText>
    </View>
  );
}

const SIDE = normalize(20);

const styles = StyleSheet.create({
  summary: {
    maxWidth: '76%',
    alignSelf: 'center',
    marginTop: -12,
    paddingVertical: 5,
    paddingHorizontal: 12,
    borderRadius: 13,
    backgroundColor: DARK_BLUE,
  },
  summaryText: { fontFamily: Gilroy.Semibold, fontSize: 12, color: COLOR_WHITE, textAlign: 'center' },
  title: {
    margin: SIDE,
    marginBottom: 12,
    fontFamily: Gilroy.Bold,
    fontSize: normalize(18),
    color: COLOR_BLACK,
  },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: SIDE },
  chip: {
    paddingVertical: 9,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: BOX_BORDER_COLOR,
    borderRadius: 20,
  },
  chosenChip: { borderColor: COLOR_BLACK, backgroundColor: COLOR_BLACK },
  chipText: { fontFamily: Gilroy.Semibold, fontSize: normalize(14), color: COLOR_BLACK },
  chosenChipText: { color: COLOR_WHITE },
  tiles: { paddingTop: SIDE, paddingHorizontal: 12 },
  tile: { width: normalize(80), alignItems: 'center' },
  none: { alignItems: 'center', padding: SIDE },
  noOffer: { width: normalize(250), height: normalize(200) },
  details: {
    margin: SIDE,
    padding: SIDE,
    borderRadius: 12,
    backgroundColor: COLOR_WHITE,
    ...shadow(COLOR_BLACK, { opacity: 0.15, blur: 6, down: 2 }),
  },
  heading: { fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_BLACK, textAlign: 'center' },
  text: { marginTop: 6, fontFamily: Gilroy.Medium, fontSize: normalize(14), textAlign: 'center' },
});
