import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { PAGE_MARGIN } from '@/ui/screens/ModalPage';
import { type Look, texts } from '../shared/looks';

type Props = {
  look: Look;
  picture?: ReactNode;
  title: string;
  titleId?: string;
  text: string;
  children: ReactNode;
};

export const PICTURE = { width: normalize(294), height: normalize(182) };

/** Tells how an order ends. What follows the text fills the page, and stands at its foot. */
export const OrderNotice = ({ look, picture, title, titleId, text, children }: Props) => (
  <KeyboardAwareScrollView
    bounces={false}
    showsVerticalScrollIndicator={false}
    extraHeight={normalize(120)}
    contentContainerStyle={[styles.content, styles[look]]}
  >
    {picture && <View style={styles.picture}>{picture}</View>}
    <AppText role="heading" style={texts[look].title} testID={titleId}>
      {title}
    </AppText>
    <AppText style={texts[look].text}>{text}</AppText>
    <View style={styles.rest}>{children}</View>
  </KeyboardAwareScrollView>
);

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: normalize(12), paddingBottom: normalize(24) },
  light: { paddingHorizontal: normalize(24), paddingBottom: TOP_UP_BUTTON_ROOM },
  violet: { paddingHorizontal: PAGE_MARGIN },
  picture: { alignItems: 'center', marginTop: normalize(48), marginBottom: normalize(20) },
  rest: { flexGrow: 1, justifyContent: 'flex-end' },
});
