import { type Ref, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BOTTOM_SHEET_BG_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { CardSheet } from '@/ui/sheets/CardSheet';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';

type Row = { text: string; description: string; secondDescription?: string; bottomText?: string };
export type AddonInfo = { title?: string; message?: string; data?: Row[] };

type Props = AddonInfo & { ref: Ref<SheetHandle>; height?: number };

export const AddonInfoSheet = ({ ref, title, message, data = [], height = normalize(390) }: Props) => (
  <CardSheet
    ref={ref}
    name={title}
    height={height}
    dragFromTopOnly
    cardStyle={[styles.card, { height: height - normalize(40) }]}
  >
    <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.texts}>
      {!!title && (
        <SheetTitle style={styles.title} testID="manageAddonTitleTextID">
          {title}
        </SheetTitle>
      )}
      {!!message && (
        <SheetText style={styles.text} testID="manageAddonMessageTextID">
          {message}
        </SheetText>
      )}
      {data.map(({ text, description, secondDescription, bottomText }) => (
        <View key={text} style={styles.row}>
          <SheetTitle style={styles.large} testID="manageAddonItemTextID">
            {text}
          </SheetTitle>
          <SheetText style={styles.large} testID="manageAddonDescriptionTextID">
            {description}
          </SheetText>
          {[secondDescription, bottomText].filter(Boolean).map((line, index) => (
            <SheetText key={index} style={styles.text} testID="manageAddonSecondDescriptionTextID">
              {line}
            </SheetText>
          ))}
        </View>
      ))}
    </ScrollView>
  </CardSheet>
);

/** Gives the sheet, to be placed once, and the way to open it. */
export function useInfoSheet() {
  const sheet = useRef<SheetHandle>(null);
  const [info, setInfo] = useState<AddonInfo>({});
  const showAddOnInfo = (wanted: AddonInfo) => {
    setInfo(wanted);
    sheet.current?.open();
  };
  return { showAddOnInfo, infoSheet: <AddonInfoSheet ref={sheet} {...info} /> };
}

const styles = StyleSheet.create({
  card: { backgroundColor: BOTTOM_SHEET_BG_COLOR },
  texts: { gap: normalize(14) },
  title: { fontSize: normalize(30) },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(15) },
  row: { gap: normalize(6), marginTop: normalize(8) },
  large: { fontSize: normalize(20) },
});
