import type { Ref } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import {
  needAddonProgressInfo,
  type ActiveAddon,
  type ActiveAddonGroup,
} from '@/features/line/state/activeAddons';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import { getProgressWithBadlyNamedConsumed } from '@/services/format/prices';
import { COLOR_WHITE, DISABLE_HOME_CONTROL_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { AllowanceRow } from '../shared/AllowanceRow';
import { useLocks } from '../state/locks';
import { getLeftOfTotalText } from './balanceText';
import { IntlAddon } from './IntlAddon';

const AddOns = ({ addon }: { addon: ActiveAddon }) => {
  const hasAmount = needAddonProgressInfo(addon);
  return (
    <View style={styles.addon}>
      <AppText style={styles.name} testID="homeAddonsNameTextID">
        {addon.planName}
      </AppText>
      <AllowanceRow
        share={hasAmount ? getProgressWithBadlyNamedConsumed(addon.consumed ?? 0, addon.total ?? 0) : 100}
        // What renews by itself has no end time.
        expiryDate={addon.endTime || addon.expiryDate}
        expiryTestId="homeAddonsExpiryTextID"
        balance={hasAmount ? getLeftOfTotalText(addon) : undefined}
      />
    </View>
  );
};

const isInForce = ({ data }: ActiveAddonGroup) => data.every(({ status }) => status === 'active');

type Props = {
  ref?: Ref<ViewInstance>;
  addonList?: ActiveAddon[];
  internationalAddonsList?: ActiveAddonGroup[];
  isMainPlanExpired?: boolean;
  manageAddonPress: () => void;
  subscribeToAddonPress: () => void;
};

/** The add-ons that the subscriber holds, and the way to more of them. */
export const HomeAddOnsCard = ({
  ref,
  addonList = [],
  internationalAddonsList = [],
  isMainPlanExpired = false,
  manageAddonPress,
  subscribeToAddonPress,
}: Props) => {
  const { isLocked } = useLocks();
  const hasAddons = addonList.length > 0 || internationalAddonsList.length > 0;
  const isManageable = addonList.length > 0 || internationalAddonsList.some(isInForce);
  const isEmpty = !hasAddons || (!isManageable && isMainPlanExpired);

  return (
    <View ref={ref} style={styles.card}>
      <AppText style={styles.title} accessibilityRole="header" testID="homeSubscribeAddonTitleTextId">
        {strings('home_screen_add_ons_title_text')}
      </AppText>
      {addonList.map((addon, index) => (
        <AddOns key={index} addon={addon} />
      ))}
      {internationalAddonsList.filter(isInForce).map((addon, index) => (
        <IntlAddon key={index} addon={addon} />
      ))}
      {isEmpty && (
        <AppText style={styles.message} testID="homeSubscribeAddonNoAddonMsgTextId">
          {strings('home_screen_no_addon_message')}
        </AppText>
      )}
      <Button
        text={strings(isEmpty ? 'home_screen_subscribe_to_addon' : 'home_screen_manage_add_ons_text')}
        isActive={!isMainPlanExpired && !isLocked}
        isShadow={!isLocked}
        style={styles.button}
        inActiveStyle={isLocked && styles.locked}
        textStyle={[styles.buttonText, isAppLangKurdish() && styles.kurdishButtonText]}
        onPress={isEmpty ? subscribeToAddonPress : manageAddonPress}
        testID="homeManageAddonBtnId"
      />
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    padding: normalize(20),
    borderRadius: normalize(18),
    backgroundColor: COLOR_WHITE,
  },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(20), textAlign: 'center' },
  addon: { marginTop: normalize(18) },
  name: { marginBottom: normalize(8), fontFamily: Gilroy.Semibold, fontSize: normalize(15) },
  message: {
    marginTop: normalize(14),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(15),
    textAlign: 'center',
  },
  button: { width: '100%', marginTop: normalize(20) },
  locked: { backgroundColor: DISABLE_HOME_CONTROL_COLOR },
  buttonText: { fontFamily: Gilroy.Bold, fontSize: normalize(16) },
  kurdishButtonText: { fontSize: normalize(14) },
});
