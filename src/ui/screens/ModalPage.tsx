import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { COLOR_WHITE, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { ModalScreenHeader } from '../headers/ModalScreenHeader';
import { ModalStatusBar } from '../headers/ModalStatusBar';

type Props = {
  title?: string;
  titleId?: string;
  titleSize?: number;
  helpId?: string;
  backdrop?: ReactNode;
  /** False where the route takes no swipe. */
  canClose?: boolean;
  children: ReactNode;
};

export const PAGE_MARGIN = normalize(16);

/** A violet card of the journey, which a swipe closes. Its content keeps its own margins. */
export function ModalPage({
  title,
  titleId,
  titleSize = 26,
  helpId,
  backdrop,
  canClose = true,
  children,
}: Props) {
  const navigation = useAppNavigation();
  const { loginData } = useSlice('authReducer');
  return (
    <View style={styles.page}>
      <ModalStatusBar />
      <View style={StyleSheet.absoluteFill}>{backdrop}</View>
      <View style={styles.head}>
        <ModalScreenHeader
          testId={helpId}
          loginData={loginData}
          onClose={canClose ? navigation.goBack : undefined}
        />
        {!!title && (
          <AppText
            accessibilityRole="header"
            style={[styles.title, { fontSize: normalize(titleSize) }]}
            testID={titleId}
          >
            {title}
          </AppText>
        )}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: VIOLET_COLOR_V2 },
  head: { paddingTop: 10, paddingHorizontal: PAGE_MARGIN },
  title: {
    marginBottom: normalize(15),
    fontFamily: Gilroy.Extrabold,
    color: COLOR_WHITE,
  },
});
