import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { COLOR_NEW_BLACK, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';

type Props = {
  title: string;
  isHeaderCurved?: boolean;
  /** A spinner stands in the place of the card. */
  isWaiting?: boolean;
  cardStyle?: StyleProp<ViewStyle>;
  /** For a button that would else begin just under the top-up button of the tabs: it does not scroll. */
  footer?: ReactNode;
  children: ReactNode;
};

/** The frame of a subscriber's plan screens: one white card that scrolls. */
export const PlanPage = ({ title, isHeaderCurved, isWaiting, cardStyle, footer, children }: Props) => (
  <>
    <FocusAwareStatusBar />
    <Header
      navigation={useAppNavigation()}
      content={title}
      isCurved={isHeaderCurved}
      homeVisible={false}
      helpVisible
    />
    <Panel>
      {isWaiting ? (
        <Spinner color={VIOLET_COLOR} />
      ) : (
        <>
          <ScrollView
            bounces={false}
            showsVerticalScrollIndicator={false}
            nestedScrollEnabled
            style={styles.scroller}
          >
            <View style={[styles.card, !footer && styles.lastCard, cardStyle]}>{children}</View>
          </ScrollView>
          {footer && <View style={styles.footer}>{footer}</View>}
        </>
      )}
    </Panel>
  </>
);

export const Spinner = ({ color }: { color: string }) => (
  <ActivityIndicator
    size="large"
    color={color}
    accessibilityLabel={strings('loader_loading_message')}
    style={styles.fill}
  />
);

export const CardTitle = ({ text, testID }: { text: string; testID: string }) => (
  <AppText style={styles.title} accessibilityRole="header" testID={testID}>
    {text}
  </AppText>
);

/** How to choose, or that there is nothing to choose from. */
export const ChoiceHint = ({ hasPlans }: { hasPlans: boolean }) => (
  <AppText style={styles.hint} role={hasPlans ? undefined : 'alert'}>
    {strings(hasPlans ? 'plan_selection_info_text' : 'error_generic_message')}
  </AppText>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  scroller: { borderTopEndRadius: normalize(60) },
  card: {
    marginTop: normalize(22),
    marginBottom: normalize(8),
    marginHorizontal: normalize(18),
    paddingVertical: normalize(18),
    borderRadius: normalize(18),
    backgroundColor: COLOR_WHITE,
  },
  lastCard: { marginBottom: TOP_UP_BUTTON_ROOM },
  // A button brings more air above it than is wanted here.
  footer: { marginTop: -8, marginBottom: TOP_UP_BUTTON_ROOM, pointerEvents: 'box-none' },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(22), color: COLOR_NEW_BLACK, textAlign: 'center' },
  hint: {
    marginTop: normalize(16),
    marginHorizontal: normalize(22),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(15),
    textAlign: 'center',
  },
});
