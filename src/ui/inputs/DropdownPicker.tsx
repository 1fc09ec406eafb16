import { type ReactNode, useRef, useState } from 'react';
import {
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { isRTL, strings } from '@/i18n/locale';
import { found } from '@/services/format/search';
import { setTestIdParams } from '@/services/format/testIds';
import { BORDER_COLOR, COLOR_BLACK, COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { Dialog } from '../dialogs/Dialog';
import { DropdownArrowDownComponent, DropdownArrowUpComponent } from '../DropdownArrows';
import { useAppWindow } from '../hooks/useAppWindow';
import { Outside } from '../Outside';
import { TextInputField } from './TextInputField';

export type DropdownItem = { label: string; value: string | number; icon?: () => ReactNode; testID?: string };

type Props<Item extends DropdownItem> = {
  items: readonly Item[];
  value?: Item['value'] | null;
  onChangeItem: (item: Item) => void;
  placeholder?: string;
  /** What an empty list says, and a search without result. */
  emptyText?: string;
  isSearchable?: boolean;
  /** Points of the open list. */
  maxHeight?: number;
  /** The box. */
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  emptyTextStyle?: StyleProp<TextStyle>;
  arrowUp?: ReactNode;
  arrowDown?: ReactNode;
  testId?: string;
};

type Place = { x: number; y: number; width: number; height: number };

/** A box that opens a list to choose one entry from. The list lies over everything else. */
export function DropdownPicker<Item extends DropdownItem>(props: Props<Item>) {
  const { items, value, placeholder = '', style, labelStyle, testId } = props;
  const { arrowUp = <DropdownArrowUpComponent />, arrowDown = <DropdownArrowDownComponent /> } = props;
  const box = useRef<ViewInstance>(null);
  const [place, setPlace] = useState<Place | null>(null);
  const chosen = items.find(item => item.value === value);
  const open = () => box.current?.measureInWindow((x, y, width, height) => setPlace({ x, y, width, height }));

  return (
    <>
      <Pressable
        ref={box}
        {...setTestIdParams(testId)}
        accessibilityRole="button"
        aria-expanded={!!place}
        style={[styles.box, style]}
        onPress={open}
      >
        {chosen?.icon?.()}
        <AppText style={[styles.label, labelStyle]} numberOfLines={1}>
          {chosen?.label ?? placeholder}
        </AppText>
        {place ? arrowUp : arrowDown}
      </Pressable>
      <Dialog name={placeholder || chosen?.label} visible={!!place} onRequestClose={() => setPlace(null)}>
        {place && <OpenList {...props} place={place} onClose={() => setPlace(null)} />}
      </Dialog>
    </>
  );
}

function OpenList<Item extends DropdownItem>({
  items,
  value,
  onChangeItem,
  emptyText,
  isSearchable = false,
  maxHeight = normalize(200),
  labelStyle,
  emptyTextStyle,
  place,
  onClose,
}: Props<Item> & { place: Place; onClose: () => void }) {
  const app = useAppWindow();
  const [search, setSearch] = useState('');
  const shown = found(items, search, ({ label }) => label);
  const below = place.y + place.height;
  // Upwards where there is more room.
  const isUp = app.height - below < maxHeight && place.y > app.height - below;
  const left = place.x - app.side;
  const position = {
    start: isRTL() ? app.width - left - place.width : left,
    width: place.width,
    maxHeight: Math.min(maxHeight, isUp ? place.y : app.height - below),
    ...(isUp ? { bottom: app.height - place.y } : { top: below }),
  };

  return (
    <View style={styles.layer}>
      <Outside onPress={onClose} />
      <View style={[styles.list, position]}>
        {isSearchable && (
          <TextInputField
            autoFocus
            placeholder={strings('contacts_bottom_sheet_search_placeholder')}
            accessibilityLabel={strings('contacts_bottom_sheet_search_placeholder')}
            value={search}
            onChangeText={setSearch}
            textStyle={[styles.search, labelStyle]}
          />
        )}
        <ScrollView keyboardShouldPersistTaps="handled">
          {shown.map(item => (
            <Pressable
              key={item.value}
              {...setTestIdParams(item.testID)}
              accessibilityRole="radio"
              aria-checked={item.value === value}
              style={({ pressed }) => [styles.item, pressed && styles.pressed]}
              onPress={() => {
                onClose();
                onChangeItem(item);
              }}
            >
              {item.icon?.()}
              <AppText style={[styles.label, labelStyle]}>{item.label}</AppText>
            </Pressable>
          ))}
          {!shown.length && !!emptyText && (
            <AppText style={[styles.item, labelStyle, emptyTextStyle]}>{emptyText}</AppText>
          )}
        </ScrollView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(10),
    height: normalize(48),
    paddingHorizontal: normalize(14),
    borderRadius: normalize(6),
    backgroundColor: COLOR_WHITE,
  },
  label: { flex: 1, color: COLOR_BLACK },
  layer: { flex: 1 },
  list: {
    position: 'absolute',
    borderRadius: normalize(6),
    backgroundColor: COLOR_WHITE,
    boxShadow: '0 4px 12px #00000033',
    overflow: 'hidden',
  },
  search: { paddingHorizontal: normalize(14), borderBottomColor: BORDER_COLOR },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(10),
    minHeight: 44,
    paddingVertical: 10,
    paddingHorizontal: normalize(14),
  },
  pressed: { opacity: 0.5 },
});
