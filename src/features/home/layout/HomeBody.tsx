import { type ReactNode, type Ref, useDeferredValue } from 'react';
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

/** The screen's many drawings wait for what is more urgent, such as the screen that opens over them. */
const DrawnLast = ({ children }: { children: ReactNode }) => useDeferredValue(children);

/** The part under the header: a spinner until there is something to show. */
export const HomeBody = ({ ref, isLoading, onRefresh, children }: Props) => {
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
      <DrawnLast>{children}</DrawnLast>
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  scroller: { flex: 1 },
  content: { paddingHorizontal: normalize(18), gap: normalize(16) },
});
