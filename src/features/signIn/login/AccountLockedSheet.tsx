import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { getTimeDifferenceInMinutes } from '@/services/format/dates';
import { formate } from '@/services/format/formate';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { CardSheet, type CardSheetProps } from '@/ui/sheets/CardSheet';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';

type Props = CardSheetProps & {
  /** Milliseconds since 1970. */
  lastFailure: number;
};

const LineBarred = images.svgImages.lineBarred;

/** Too many sign-ins have failed: how long the identity server keeps the account locked. */
export function AccountLockedSheet({ lastFailure, ...sheet }: Props) {
  const message = formate(strings('msdin_not_recognized_message'), getTimeDifferenceInMinutes(lastFailure));
  return (
    <CardSheet {...sheet} name={message} height={normalize(isIos ? 400 : 370)}>
      <LineBarred width={normalize(208)} />
      <SheetTitle style={styles.title}>{strings('msdin_not_recognized_something_went_wrong')}</SheetTitle>
      <SheetText style={styles.message}>{message}</SheetText>
    </CardSheet>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: normalize(16) },
  message: { marginVertical: normalize(12), fontFamily: Gilroy.Medium, fontSize: normalize(16) },
});
