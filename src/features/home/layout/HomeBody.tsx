import { useIsFocused } from '@react-navigation/native';
import { memo, type ReactNode, type Ref } from 'react';
import { ActivityIndicator, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_TEXT } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { PullToRefresh } from '@/ui/PullToRefresh';

type Props = {
  ref: Ref<ScrollViewInstance>;
  isLoading: boolean;
  onRefresh: () => void;
  children: ReactNode;
};

/** Covered, it stays as it was last seen: its many drawings would hold up the screen in front. */
const DrawnInFront = memo(
  ({ children }: { isInFront: boolean; children: ReactNode }) => children,
  (_, { isInFront }) => !isInFront,
);
DrawnInFront.displayName = 'DrawnInFront';

/** The part under the header: a spinner until there is something to show. */
export const HomeBody = ({ ref, isLoading, onRefresh, children }: Props) => {
  const isInFront = useIsFocused();
  if (isLoading) {
    return (
      <View style={styles.waiting}>
        <ActivityIndicator
          size="large"
          accessibilityLabel={strings('loader_loading_message')}
          color={COLOR_TEXT}
          testID="homeSpinner"
        />
      </View>
    );
  }
  return (
    <ScrollView
      ref={ref}
      style={styles.scroller}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
      nestedScrollEnabled
      scrollEventThrottle={16}
      refreshControl={<PullToRefresh onRefresh={onRefresh} />}
    >
      <DrawnInFront isInFront={isInFront}>{children}</DrawnInFront>
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  scroller: { flex: 1 },
  content: { paddingHorizontal: normalize(18), gap: normalize(16) },
});
