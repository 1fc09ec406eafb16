import { useState } from 'react';
import { StyleSheet, type TextLayoutEvent, View } from 'react-native';
import { getAddonDisplayExpiryDateText, isLessThan3DaysToExpiry } from '@/services/format/dates';
import {
  ADDON_EXPIRY_WARNING_BACKGROUND_COLOR,
  ASSET_EXCHANGE_BRIGHT_YELLOW_COLOR,
  COLOR_FONT_GREY,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { LinearGradientProgress } from '@/ui/progress/LinearGradientProgress';
import { useFillColors } from '../plan/useFillColors';

/** When an allowance ends: in orange once that is near. */
const Expiry = ({ date, testID }: { date: string; testID?: string }) => {
  const [isWrapped, setIsWrapped] = useState(false);
  const isNear = isLessThan3DaysToExpiry(date);
  const follow = ({ nativeEvent }: TextLayoutEvent) => setIsWrapped(nativeEvent.lines.length > 1);
  return (
    <View style={[styles.expiry, isNear && styles.near, isNear && isWrapped && styles.wrapped]}>
      <AppText style={[styles.expiryText, isNear && styles.nearText]} onTextLayout={follow} testID={testID}>
        {getAddonDisplayExpiryDateText(date)}
      </AppText>
    </View>
  );
};

type Props = {
  /** Per cent of what is left. */
  share: number;
  /** None: nothing is said of the end. */
  expiryDate?: string;
  expiryTestId?: string;
  balance?: string;
  balanceTestId?: string;
};

/** A bar with what is left of an add-on, its end, and its amounts. */
export const AllowanceRow = ({ share, expiryDate, expiryTestId, balance, balanceTestId }: Props) => {
  const [firstColor, lastColor] = useFillColors();
  return (
    <>
      <LinearGradientProgress
        progress={Math.min(share, 100)}
        startGradientColor={firstColor}
        endGradientColor={lastColor}
      />
      <View style={styles.texts}>
        {expiryDate ? <Expiry date={expiryDate} testID={expiryTestId} /> : <View />}
        {Boolean(balance) && (
          <AppText style={styles.balance} testID={balanceTestId}>
            {balance}
          </AppText>
        )}
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  texts: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: normalize(10),
    marginTop: normalize(8),
  },
  expiry: { flexShrink: 1 },
  near: {
    paddingVertical: normalize(5),
    paddingHorizontal: normalize(12),
    borderRadius: 28,
    backgroundColor: ADDON_EXPIRY_WARNING_BACKGROUND_COLOR,
  },
  wrapped: { borderRadius: 10 },
  expiryText: { fontFamily: Gilroy.Medium, fontSize: normalize(14), color: COLOR_FONT_GREY },
  nearText: { color: ASSET_EXCHANGE_BRIGHT_YELLOW_COLOR },
  balance: { fontFamily: Gilroy.Semibold, fontSize: normalize(14) },
});
