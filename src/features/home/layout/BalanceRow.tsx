import { StyleSheet, View } from 'react-native';
import { getBalance, type UsageData } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { formatBalance } from '@/services/format/prices';
import { COLOR_WHITE, DISABLE_HOME_CONTROL_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { useLocks } from '../state/locks';

type Props = { usageData: UsageData | null; onTopUpPress: () => void };

/** What the subscriber has to spend. A closed subscription may still be topped up. */
export const BalanceRow = ({ usageData, onTopUpPress }: Props) => {
  const { disableControls } = useLocks();
  return (
    <View style={[styles.row, disableControls && styles.locked]}>
      <AppText style={styles.balance} testID="homeYourBalanceTxtId">
        {formate(
          // The currency stays on the line of its amount.
          strings('home_screen_current_balance_text').replace('{0} ', '{0}\u00a0'),
          formatBalance(Math.floor(getBalance(usageData))),
        )}
      </AppText>
      <AppTouchable
        style={[styles.topUp, disableControls && styles.lockedTopUp]}
        disabled={disableControls}
        onPress={onTopUpPress}
        testID="homeTopupBtnId"
      >
        <AppText style={styles.topUpText} testID="HomeScreenTopUpButtonID">
          {strings('home_screen_top_up_button_text')}
        </AppText>
      </AppTouchable>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: normalize(60),
    paddingVertical: normalize(10),
    paddingHorizontal: normalize(18),
    borderRadius: normalize(18),
    backgroundColor: VIOLET_COLOR,
  },
  locked: { backgroundColor: DISABLE_HOME_CONTROL_COLOR },
  balance: { flex: 1, fontFamily: Gilroy.Bold, fontSize: normalize(17), color: COLOR_WHITE },
  topUp: {
    height: normalize(36),
    justifyContent: 'center',
    marginStart: normalize(12),
    paddingHorizontal: normalize(20),
    borderRadius: normalize(18),
    backgroundColor: COLOR_WHITE,
  },
  lockedTopUp: { opacity: 0.2 },
  topUpText: { fontFamily: Gilroy.Bold, fontSize: normalize(15), color: VIOLET_COLOR },
});
