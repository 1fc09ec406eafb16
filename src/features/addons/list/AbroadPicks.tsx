import { Fragment, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { INTL_ADDON, ROAM_ADDON } from '@/services/constants/products';
import { setTestIdParams } from '@/services/format/testIds';
import { useAppNavigation } from '@/services/navigation';
import { ADD_ON_COUNTRY_LIST } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { COLOR_TIME_SLOT, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import type { AddonOffer, PricedAddons } from '../state/offers';
import { deletePick, type SavedAddon } from '../state/savedAddons';
import type { AbroadType } from '../state/zones';
import { ForwardChevron } from './ForwardChevron';
import { IntRoamAddon } from './IntRoamAddon';
import { getAddonText } from './sectionTitle';

type Row = { row: string; text: string };
type ListProps = {
  type: AbroadType;
  offers: AddonOffer[][];
  picks: SavedAddon[];
  isFromInApp?: boolean;
  testIds: Row;
};

/** The picks of one kind, which a tap removes, and the way to one more. */
function PickList({ type, offers, picks, isFromInApp = false, testIds }: ListProps) {
  const { navigate } = useAppNavigation();
  const invitation = strings('add_ons_selection_explore');
  return (
    <>
      {picks.map(pick => (
        <IntRoamAddon
          key={pick.uniqueId}
          item={pick}
          type={type}
          onItemSelected={() => dispatchAction(deletePick(pick))}
        />
      ))}
      <AppTouchable
        {...setTestIdParams(testIds.row)}
        accessibilityLabel={`${getAddonText(type)}: ${invitation}`}
        onPress={() => navigate(ADD_ON_COUNTRY_LIST, { data: offers, type, isFromInApp })}
        style={styles.row}
      >
        <AppText style={styles.text} testID={testIds.text}>
          {invitation}
        </AppText>
        <ForwardChevron />
      </AppTouchable>
    </>
  );
}

type Props = {
  onSale: PricedAddons;
  picks: Record<'intlSavedAddon' | 'roamSavedAddon', SavedAddon[]>;
  isFromInApp?: boolean;
  testIds: Record<AbroadType, Row>;
  /** Puts the list of one kind under its title. */
  frame: (type: AbroadType, list: ReactNode) => ReactNode;
};

/** What is on sale for calls to other countries, and for roaming. */
export const AbroadPicks = ({ onSale, picks, isFromInApp, testIds, frame }: Props) =>
  [
    { type: INTL_ADDON, offers: onSale.intlAddon, picks: picks.intlSavedAddon } as const,
    { type: ROAM_ADDON, offers: onSale.roamAddon, picks: picks.roamSavedAddon } as const,
  ]
    .filter(({ offers }) => offers.length > 0)
    .map(kind => (
      <Fragment key={kind.type}>
        {frame(kind.type, <PickList {...kind} isFromInApp={isFromInApp} testIds={testIds[kind.type]} />)}
      </Fragment>
    ));

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: normalize(52),
    paddingHorizontal: 16,
    borderRadius: 13,
    backgroundColor: COLOR_TIME_SLOT,
  },
  text: { flex: 1, fontFamily: Gilroy.Bold, fontSize: normalize(16), color: VIOLET_COLOR },
});
