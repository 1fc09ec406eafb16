import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '@/services/navigation';
import { enhance as Panel } from '../enhance';
import { FocusAwareStatusBar } from '../FocusAwareStatusBar';
import { Header } from '../headers/InAppHeader';
import { Loader } from '../loaders/Loader';

type Props = { title: string; isBusy?: boolean; onBackPress?: () => void; children: ReactNode };

/** The usual frame of a subscriber's screen: a header with back and help, the light panel, and a loader. */
export function InAppPage({ title, isBusy = false, onBackPress, children }: Props) {
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar barStyle="light-content" />
      <Header
        navigation={useAppNavigation()}
        content={title}
        onBackPress={onBackPress}
        homeVisible={false}
        helpVisible
      />
      <Panel>{children}</Panel>
      <Loader loading={isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
