import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { DropdownPicker } from '@/ui/inputs/DropdownPicker';

type Props<Option> = {
  kind: 'city' | 'district';
  options: Option[];
  chosen: Option | undefined;
  onPick: (option: Option) => void;
};

/** Chooses a city or a district by its name. */
export function NamePicker<Option extends { name?: string }>({
  kind,
  options,
  chosen,
  onPick,
}: Props<Option>) {
  return (
    <DropdownPicker
      items={options.map(option => ({ label: option.name ?? '', value: option.name ?? '', option }))}
      value={chosen?.name}
      onChangeItem={({ option }) => onPick(option)}
      placeholder={strings(kind)}
      emptyText={strings('nothing_to_show')}
      style={styles.box}
      labelStyle={styles.label}
      testId={`${kind}DropDownListId`}
    />
  );
}

const styles = StyleSheet.create({
  box: { height: normalize(45) },
  label: { fontFamily: Gilroy.Semibold, fontSize: normalize(16) },
});
