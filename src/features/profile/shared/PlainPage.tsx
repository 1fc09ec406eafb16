import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { useAppNavigation } from '@/services/navigation';
import { COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/PlainHeader';
import { pageStyles } from './pageStyles';

type Props = { title: TextKey; header?: ReactNode; icon?: ReactNode; children: ReactNode };

/** A white page with its title in the middle, by default under a back arrow. */
export function PlainPage({ title, header, icon, children }: Props) {
  const navigation = useAppNavigation();
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar bottomSafeAreaColor={COLOR_WHITE} />
      {header ?? <Header navigation={navigation} />}
      <ScrollView bounces={false} contentContainerStyle={pageStyles.content}>
        <View style={pageStyles.centred}>{icon}</View>
        <AppText role="heading" style={[pageStyles.heading, pageStyles.centred, styles.title]}>
          {strings(title)}
        </AppText>
        {children}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLOR_WHITE },
  title: { marginVertical: normalize(20) },
});
