import { Fragment } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { lackingFor } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { INTL_ADDON, ROAM_ADDON } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import { getFormattedPrice, inDinars } from '@/services/format/prices';
import { useSlice } from '@/services/state/appState';
import { COLOR_GOLD_INSUFF, COLOR_NEW_BLACK, COLOR_TEXT } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { AbroadPicks } from '../list/AbroadPicks';
import { foldStyles } from '../list/FoldHeader';
import { getAddonText } from '../list/sectionTitle';
import { NamedOfferCard } from '../shared/OfferCard';
import { type AddonOffer, idOf, isDailyAddOn, type PricedAddons, totalPriceOf } from '../state/offers';
import { getPriceText } from './texts';
import type { Selection } from './useSelection';

const cardIds = ({ OfferType }: AddonOffer, index: number) => {
  const suffix = (isDailyAddOn(OfferType) ? 'dailyAddOn' : 'normalAddOn') + index;
  return {
    card: `manageAddonOnItemSelectedID${suffix}`,
    name: `manageAddonNameTextID${suffix}`,
    info: `manageAddonShowAddonOnInfoID${suffix}`,
    i: `manageAddonInfoTextID${suffix}`,
    price: `manageAddonCurrencyTextID${suffix}`,
  };
};

const ABROAD_IDS = {
  [INTL_ADDON]: {
    title: 'manageAddonIntlAddonTextID',
    row: 'manageAddonNavigateToCountryListID',
    text: 'manageAddonSelectionExploreTextID',
  },
  [ROAM_ADDON]: {
    title: 'manageAddonRoamingAddonsTextID',
    row: 'manageAddonNavigateToCountryList2ID',
    text: 'manageAddonExplore2TextID',
  },
};

const Title = ({ type, testID }: { type: string; testID: string }) => (
  <AppText style={styles.title} accessibilityRole="header" testID={testID}>
    {getAddonText(type)}
  </AppText>
);

type Props = {
  onSale: PricedAddons;
  selection: Selection;
  balance: number;
  planExpiryDate?: string;
  onInfoPress: (offer: AddonOffer) => void;
  onConfirm: () => void;
};

/** What is on sale, the total and the button that buys it. */
export function SubscribeList({ onSale, selection, balance, planExpiryDate, onInfoPress, onConfirm }: Props) {
  const picks = useSlice('intlRoamReducer');
  return (
    <ScrollView style={[foldStyles.body, styles.list]} contentContainerStyle={foldStyles.content}>
      {onSale.addonsArray.map(({ category, data }) => (
        <Fragment key={category}>
          <Title type={category} testID="manageAddonMainCategoryTextID" />
          {isDailyAddOn(category) && (
            <AppText style={styles.subtitle} testID="manageDailyPassValidityTxtId">
              {strings('daily_passes_subtitile')}
            </AppText>
          )}
          {data.map((offer, index) => (
            <NamedOfferCard
              key={idOf(offer)}
              name={offer.addonName}
              price={getPriceText(offer, planExpiryDate)}
              isChecked={selection.checkedIds.includes(idOf(offer))}
              onPress={() => selection.tap(offer)}
              onInfoPress={() => onInfoPress(offer)}
              testIds={cardIds(offer, index)}
            />
          ))}
        </Fragment>
      ))}
      <AbroadPicks
        onSale={onSale}
        picks={picks}
        isFromInApp
        testIds={ABROAD_IDS}
        frame={(type, list) => (
          <>
            <Title type={type} testID={ABROAD_IDS[type].title} />
            {list}
          </>
        )}
      />
      <Total total={totalPriceOf(selection.chosen)} balance={balance} onConfirm={onConfirm} />
    </ScrollView>
  );
}

function Total({ total, balance, onConfirm }: { total: number } & Pick<Props, 'balance' | 'onConfirm'>) {
  const isShort = lackingFor(total, balance) > 0;
  return (
    <>
      <AppText style={styles.total} testID="manageAddonCurrency2TextID">
        {inDinars(total)}
      </AppText>
      <Button
        text={strings(isShort ? 'manage_addon_top_and_pay' : 'addon_pay_now')}
        isActive={total !== 0}
        onPress={onConfirm}
        style={styles.button}
        textStyle={styles.buttonText}
        testID="manageAddonConfirmButtonID"
      />
      <AppText style={[styles.balance, isShort && styles.shortBalance]} testID="manageAddonYourBalanceTextID">
        {formate(strings('addon_your_balance'), getFormattedPrice(Math.max(0, balance)))}
      </AppText>
    </>
  );
}

const styles = StyleSheet.create({
  list: { borderRadius: normalize(7) },
  title: { marginTop: normalize(10), fontFamily: Gilroy.Regular, fontSize: normalize(22) },
  subtitle: { marginTop: -6, fontFamily: Gilroy.Regular, fontSize: normalize(14), color: COLOR_TEXT },
  total: {
    marginTop: normalize(20),
    fontFamily: Gilroy.Regular,
    fontSize: normalize(35),
    textAlign: 'center',
  },
  button: { width: '85%', marginTop: 0 },
  buttonText: { fontFamily: Gilroy.Bold, fontSize: normalize(16) },
  balance: {
    marginTop: normalize(10),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(15),
    color: COLOR_NEW_BLACK,
    textAlign: 'center',
  },
  shortBalance: { color: COLOR_GOLD_INSUFF },
});
