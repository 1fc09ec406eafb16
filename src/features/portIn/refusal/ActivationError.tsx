import { ScrollView, StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { HOME_ROUTE } from '@/services/routes';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { useNoBackKey } from '@/ui/hooks/useBackKey';
import { Loader } from '@/ui/loaders/Loader';
import { LightPage } from '@/ui/screens/LightPage';
import { SheetLink, SheetText, SheetTitle } from '@/ui/sheets/parts';
import { useRefusalRefresh } from './useRefusalRefresh';

const LineBarred = images.svgImages.lineBarred;

/** Where the activation of a line, or of a swapped SIM, comes to rest when it has gone wrong. */
export function ActivationError({
  navigation,
  route: { params = {} },
}: ScreenProps<'ACTIVATION_ERROR_SCREEN'>) {
  const { text, refresh, isBusy } = useRefusalRefresh(params);
  const { isInAppp } = params;
  const goHome = () => navigation.navigate(HOME_ROUTE);
  useNoBackKey();

  return (
    <LightPage isInAppp={isInAppp} title="" onBackPress={isInAppp ? goHome : undefined} offersSignOut>
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <LineBarred />
        <SheetTitle role="heading">{strings('activation_error_not_eligible')}</SheetTitle>
        <SheetText aria-live="polite" style={styles.text} testID="activationErrorTextId">
          {text}
        </SheetText>
        <SheetLink
          text={strings('refresh')}
          style={styles.refresh}
          onPress={refresh}
          testID="activationErrorRefreshId"
        />
      </ScrollView>
      <Loader loading={isBusy} />
    </LightPage>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: normalize(20), padding: normalize(24), paddingTop: normalize(60) },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(16) },
  refresh: { paddingHorizontal: normalize(24) },
});
