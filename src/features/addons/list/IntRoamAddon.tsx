import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { ROAM_ADDON } from '@/services/constants/products';
import { convertDataIntoMbGb3, getTimeOfAddon, inDinars } from '@/services/format/prices';
import { COLOR_TEXT } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { OfferCard } from '../shared/OfferCard';
import type { SavedAddon } from '../state/savedAddons';
import type { AbroadType } from '../state/zones';

type GrantProps = { Icon: Drawing; value: string | number; unit: string | number; testIds: [string, string] };

const Grant = ({ Icon, value, unit, testIds: [valueId, unitId] }: GrantProps) => (
  <View style={styles.grant}>
    <Icon width={normalize(18)} height={normalize(18)} />
    <View>
      <AppText style={styles.value} testID={valueId}>
        {value}
      </AppText>
      <AppText style={styles.unit} testID={unitId}>
        {String(unit).replace('\n', '')}
      </AppText>
    </View>
  </View>
);

type Props = { item: SavedAddon; type: AbroadType; onItemSelected: (item: SavedAddon) => void };

/** A pick for abroad, with what it grants. */
export function IntRoamAddon({ item, type, onItemSelected }: Props) {
  const { voice, data, sms } = images.svgImages;
  const { voiceValue, dataValue, textValue } = item.addOnValue;
  const megabytes = Math.abs(dataValue);
  const second =
    type === ROAM_ADDON
      ? { Icon: data, value: convertDataIntoMbGb3(megabytes), unit: convertDataIntoMbGb3(megabytes, true) }
      : { Icon: sms, value: Math.abs(textValue), unit: strings('sms') };
  const validity = getTimeOfAddon(item.CyclePeriod, item.CyclePeriodInterval);

  return (
    <OfferCard
      isChecked={item.isChecked}
      onPress={() => onItemSelected(item)}
      price={`${inDinars(item.impactAmount)} /${validity}`}
      testIds={{ card: 'intlRoamAddonTouchId', price: 'intlRoamAddonImpactAmountTextID' }}
    >
      <AppText style={styles.name} testID="intlRoamAddonNameTextID">
        {item.addonName}
      </AppText>
      <Grant
        Icon={voice}
        value={Math.abs(voiceValue)}
        unit={strings('time_mins')}
        testIds={['intlRoamAddonCallTimeTextID', 'intlRoamAddonCallTimeSecondTextID']}
      />
      <Grant
        {...second}
        testIds={['intlRoamAddonCallTimeThirdTextID', 'intlRoamAddonCallTimeFourthTextID']}
      />
    </OfferCard>
  );
}

const styles = StyleSheet.create({
  name: { flex: 1, fontFamily: Gilroy.Bold, fontSize: normalize(15), color: COLOR_TEXT },
  grant: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  value: { fontFamily: Gilroy.Bold, fontSize: normalize(14) },
  unit: { fontFamily: Gilroy.Medium, fontSize: normalize(11), color: COLOR_TEXT },
});
