import { use, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { SWITCH_3DS_VIEW_CANCELLED, SWITCH_3DS_VIEW_FAILED } from '@/services/constants/products';
import { COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { images } from '@/theme/images';
import { AppTouchable } from '@/ui/AppTouchable';
import { Dialog } from '@/ui/dialogs/Dialog';
import { useOnMount } from '@/ui/hooks/timing';
import { SheetText } from '@/ui/sheets/parts';
import { WindowInsets } from '@/ui/windowInsets';
import { IssuerPage } from '../pages/IssuerPage';
import { securePage } from '../state/SwitchSDK';

const REFUSED = '4002';

const Cross = images.svgImages.crossIcon;

const close = () => securePage.get()?.end(SWITCH_3DS_VIEW_CANCELLED);

/** The bank's page on iOS. Every screen that takes a new card draws it once. */
export function SecurePageModal() {
  const page = useSyncExternalStore(securePage.subscribe, securePage.get);
  const { top, bottom } = use(WindowInsets);
  useOnMount(() => close);

  return (
    <Dialog visible={!!page} name={page?.title} ground={COLOR_WHITE} onRequestClose={close}>
      {page && (
        <View style={[styles.window, { paddingTop: top, paddingBottom: bottom }]}>
          <View style={styles.bar}>
            <SheetText role="heading">{page.title}</SheetText>
            <AppTouchable
              accessibilityLabel={strings('error_close')}
              style={styles.close}
              onPress={close}
              testID="securePageCloseId"
            >
              <Cross width={16} height={16} color={VIOLET_COLOR} />
            </AppTouchable>
          </View>
          <IssuerPage
            html={page.html}
            onVerdict={isPassed => page.end(isPassed ? undefined : REFUSED)}
            onError={() => page.end(SWITCH_3DS_VIEW_FAILED)}
          />
        </View>
      )}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: COLOR_WHITE },
  bar: { height: 48, justifyContent: 'center' },
  close: { position: 'absolute', end: 0, padding: 16 },
});
