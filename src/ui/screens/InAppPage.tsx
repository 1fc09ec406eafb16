import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '@/services/navigation';
import { COLOR_TIME_SLOT } from '@/theme/colors';
import { enhance as Panel } from '../enhance';
import { FocusAwareStatusBar } from '../FocusAwareStatusBar';
import { Header } from '../headers/InAppHeader';
import { Loader } from '../loaders/Loader';

type Props = Pick<ComponentProps<typeof Header>, 'homeVisible' | 'helpVisible' | 'onBackPress'> & {
  title: string;
  isBusy?: boolean;
  children: ReactNode;
};

/** The usual frame of a subscriber's screen: a header with back and help, the light panel, and a loader. */
export function InAppPage({ title, isBusy = false, children, ...header }: Props) {
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar bottomSafeAreaColor={COLOR_TIME_SLOT} />
      <Header navigation={useAppNavigation()} content={title} homeVisible={false} helpVisible {...header} />
      <Panel>{children}</Panel>
      <Loader loading={isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
