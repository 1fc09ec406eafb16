import type { RefObject } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { normalize } from '@/theme/sizes';
import { CardSheet } from '@/ui/sheets/CardSheet';
import { SheetButton, SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { ZoneCountry } from '../state/zones';
import { Flag } from './parts';

type Props = { sheet: RefObject<SheetHandle | null>; country?: ZoneCountry; isFromInApp: boolean };

/** Says that no offer covers a country. */
export const NoAddonSheet = ({ sheet, country, isFromInApp }: Props) => (
  <CardSheet ref={sheet} name={country?.name} height={normalize(450)} cardStyle={styles.card}>
    <SheetTitle numberOfLines={2} testID="bttmsheetCountryNameTextID">
      {country?.name}
    </SheetTitle>
    <Flag code={country?.countryCode} size={100} />
    <SheetText style={styles.text} testID="bttmsheetNoAddonAvailableID">
      {strings(isFromInApp ? 'no_addon_available_in_app' : 'no_addon_available')}
    </SheetText>
    <SheetButton
      text={strings('addon_dismiss')}
      onPress={() => sheet.current?.close()}
      style={styles.button}
      testID="AddonDismissButtonTextId"
    />
  </CardSheet>
);

const styles = StyleSheet.create({
  card: { height: normalize(410), justifyContent: 'space-between' },
  text: { fontSize: normalize(15) },
  button: { marginTop: 0, marginBottom: 0 },
});
