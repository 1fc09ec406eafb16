import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { isIos } from '@/services/device/platform';
import { COLOR_BLACK, COLOR_FAILED_RED, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { Findings, Item } from './findings';

const { lineBarred, driverBanner, termsCondition, fingerPrint, camera } = images.svgImages;

/** What the check found, and until when it can be put right. */
export function KYCDocumentError({ view, isBarred, title, message, lastDay }: Findings) {
  const Banner = isBarred ? lineBarred : driverBanner;
  return (
    <View style={styles.block}>
      <Banner />
      <SheetTitle role="heading" testID="kycErrorTitleId">
        {title}
      </SheetTitle>
      <SheetText style={[styles.message, view === 'personal' && styles.smallMessage]}>{message}</SheetText>
      {!!lastDay && (
        <SheetText style={styles.notice}>
          {strings('please_note_action_text1')}
          <AppText style={[styles.notice, styles.day]}>{lastDay}</AppText>
          {strings('please_note_action_text2')}
        </SheetText>
      )}
    </View>
  );
}

const ITEMS: Record<Item, [Drawing, title: TextKey, fault: TextKey]> = {
  documents: [termsCondition, 'documents_kyc_text', 'we_need_to_register_document'],
  finger: [fingerPrint, 'fingerprint_text', 'fingerprint_error_text'],
  sign: [termsCondition, 'terms_n_condition_text', 'terms_n_condtion_error_text'],
  photo: [camera, 'your_photo_text', 'your_photo_error'],
};

/** One thing that the courier must capture again. */
export function KYCScheduleError({ item }: { item: Item }) {
  const [Icon, title, fault] = ITEMS[item];
  return (
    <View style={styles.row}>
      <Icon width={normalize(30)} height={normalize(30)} />
      <View style={styles.words}>
        <AppText style={styles.item}>{strings(title)}</AppText>
        <AppText style={styles.fault}>{strings(fault)}</AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: normalize(10), marginBottom: normalize(6) },
  message: { fontFamily: Gilroy.Medium },
  smallMessage: { fontSize: normalize(15) },
  notice: { fontFamily: Gilroy.Regular, fontSize: normalize(isIos ? 13 : 14) },
  day: { fontFamily: Gilroy.Bold, color: COLOR_BLACK, textDecorationLine: 'underline' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(14),
    paddingVertical: normalize(10),
    paddingHorizontal: normalize(14),
    borderRadius: normalize(10),
    backgroundColor: COLOR_WHITE,
  },
  words: { flex: 1, gap: 2 },
  item: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: COLOR_BLACK, textAlign: 'left' },
  fault: { fontFamily: Gilroy.Medium, fontSize: normalize(13), color: COLOR_FAILED_RED, textAlign: 'left' },
});
