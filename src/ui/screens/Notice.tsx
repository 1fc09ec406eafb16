import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { SheetButton, SheetText, SheetTitle } from '../sheets/parts';

const { 'work-in-progress': Picture } = extraImages;

export type NoticeProps = {
  title: string;
  titleTestId?: string;
  texts?: string[];
  textTestId?: string;
  hasPicture?: boolean;
  children?: ReactNode;
};

/** A picture, a title and some texts, one below the other. */
export const Notice = ({
  title,
  titleTestId,
  texts = [],
  textTestId,
  hasPicture = true,
  children,
}: NoticeProps) => (
  <View style={styles.notice}>
    {hasPicture && <Picture width={normalize(143)} height={normalize(117)} style={styles.picture} />}
    <SheetTitle testID={titleTestId}>{title}</SheetTitle>
    {texts.map(text => (
      <SheetText key={text} style={styles.text} testID={textTestId}>
        {text}
      </SheetText>
    ))}
    {children}
  </View>
);

export const somethingWentWrong = () => ({
  title: strings('profile_issue_oops'),
  texts: [strings('error_generic_message_later')],
});

/** Stands in the place of what could not be read. */
export const GenericErrorRetryView = ({ onRetry }: { onRetry: () => void }) => (
  <View style={styles.error}>
    <Notice {...somethingWentWrong()} textTestId="ComponentGenericErrorID">
      <SheetButton text={strings('error_retry')} onPress={onRetry} />
    </Notice>
  </View>
);

const styles = StyleSheet.create({
  notice: { paddingTop: normalize(15), paddingBottom: normalize(25) },
  picture: { alignSelf: 'center', marginBottom: normalize(20) },
  text: { marginTop: normalize(14), fontSize: normalize(15) },
  error: { flex: 1, justifyContent: 'center', paddingHorizontal: normalize(25) },
});
