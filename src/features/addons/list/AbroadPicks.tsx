import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { useAppNavigation } from '@/services/navigation';
import { ADD_ON_COUNTRY_LIST } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { COLOR_TIME_SLOT, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import type { AddonOffer } from '../state/offers';
import { deletePick, type SavedAddon } from '../state/savedAddons';
import type { AbroadType } from '../state/zones';
import { ForwardChevron } from './ForwardChevron';
import { IntRoamAddon } from './IntRoamAddon';
import { getAddonText } from './sectionTitle';

type Props = {
  type: AbroadType;
  offers: AddonOffer[][];
  picks: SavedAddon[];
  isFromInApp?: boolean;
  testIds: { row: string; text: string };
};

/** The picks of one kind, which a tap removes, and the way to one more. */
export function AbroadPicks({ type, offers, picks, isFromInApp = false, testIds }: Props) {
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
