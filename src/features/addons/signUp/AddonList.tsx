import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { APP_ADDON, DATA_ADDON, INTL_ADDON, ROAM_ADDON } from '@/services/constants/products';
import { inExactDinars } from '@/services/format/prices';
import { normalize } from '@/theme/sizes';
import { AbroadPicks } from '../list/AbroadPicks';
import type { AddonInfo } from '../list/AddonInfoSheet';
import { FoldHeader, foldStyles } from '../list/FoldHeader';
import { getAddonText } from '../list/sectionTitle';
import { NamedOfferCard } from '../shared/OfferCard';
import { type AddonOffer, cheapestFirst, idOf } from '../state/offers';
import type { AddonChoice } from './useAddonChoice';

const CARD_IDS = {
  card: 'addOnSelectionNameID',
  name: 'addOnSelectionNameTextID',
  info: 'addOnSelectionIclickID',
  i: 'addOnSelectionIclicktextID',
  price: 'addOnSelectionAmountTextID',
};

const FOLD_IDS = {
  [INTL_ADDON]: { row: 'addOnSelectionInternationalID', title: 'addOnSelectionInternationalTextID' },
  [ROAM_ADDON]: { row: 'addOnSelectionRoamingID', title: 'addOnSelectionRoamingTextID' },
};
const ABROAD_IDS = {
  [INTL_ADDON]: { row: 'addOnSelectionInternationalAddonID', text: 'addOnSelectionExploreTextID' },
  [ROAM_ADDON]: { row: 'addOnSelectionRoamingEcploreID', text: 'addOnSelectionRoamingEcploreTextID' },
};

const monthlyPrice = ({ impactAmount }: AddonOffer) =>
  `${inExactDinars(impactAmount)}/${strings('addon_validity_month')}`;

const infoOf = (offer: AddonOffer): AddonInfo => ({
  title: offer.addonName,
  message: offer.addonDescription,
  data: [{ text: strings('add_ons_selection_pricing_label'), description: monthlyPrice(offer) }],
});

type FoldProps = { type: string; testIds: { row: string; title: string }; children: ReactNode };

function Fold({ type, testIds, children }: FoldProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FoldHeader
        title={getAddonText(type)}
        isOpen={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        testIds={testIds}
      />
      {isOpen && <View style={[foldStyles.body, foldStyles.content]}>{children}</View>}
    </>
  );
}

type Props = { choice: AddonChoice; showAddOnInfo: (info: AddonInfo) => void };

/** What a newcomer can add to the first order, folded by kind. */
export function AddonList({ choice, showAddOnInfo }: Props) {
  return (
    <ScrollView contentContainerStyle={styles.list}>
      {choice.priced.addonsArray
        .filter(({ category }) => category === DATA_ADDON || category === APP_ADDON)
        .map(({ category, data }) => (
          <Fold
            key={category}
            type={category}
            testIds={{ row: 'addOnSelectionExpandID', title: 'addOnSelectionExpandTextID' }}
          >
            {data.map(offer => (
              <NamedOfferCard
                key={idOf(offer)}
                name={offer.addonName}
                price={monthlyPrice(offer)}
                isChecked={choice.checkedIds.includes(idOf(offer))}
                onPress={() => choice.onItemSelected(offer)}
                onInfoPress={() => showAddOnInfo(infoOf(offer))}
                testIds={CARD_IDS}
              />
            ))}
          </Fold>
        ))}
      <AbroadPicks
        onSale={choice.priced}
        picks={{
          intlSavedAddon: cheapestFirst(choice.picks.intlSavedAddon),
          roamSavedAddon: cheapestFirst(choice.picks.roamSavedAddon),
        }}
        testIds={ABROAD_IDS}
        frame={(type, list) => (
          <Fold type={type} testIds={FOLD_IDS[type]}>
            {list}
          </Fold>
        )}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: normalize(14) },
});
