import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '@/services/navigation';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { Loader } from '@/ui/loaders/Loader';

type Props = { title: string; isBusy: boolean; children: ReactNode };

/** The frame of the top-up and transfer screens. */
export function TopUpPage({ title, isBusy, children }: Props) {
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar barStyle="light-content" />
      <Header navigation={useAppNavigation()} content={title} homeVisible={false} helpVisible />
      <Panel>{children}</Panel>
      <Loader loading={isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
