import { type Ref, useState } from 'react';
import { FlatList, Image, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { Contact } from '@/services/device/contacts';
import { found } from '@/services/format/search';
import { ADD_CIRCLE, COLOR_WHITE, CONTACT_NAME, INPUT_BG_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { GenericEmptyListComponent } from '@/ui/GenericEmptyListComponent';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { screenHeight } from '@/ui/screenHeight';
import { Sheet, type SheetHandle } from '@/ui/sheets/Sheet';

type Props = { contacts: Contact[]; postContactSelection: (contact: Contact) => void };

/** Finds a contact by name, among those that the app has read. */
export const ContactsSearchSheet = ({ ref, ...list }: Props & { ref?: Ref<SheetHandle> }) => (
  <Sheet
    ref={ref}
    name={strings('contacts')}
    height={screenHeight() * 0.8}
    openDuration={250}
    animationType="slide"
    closeOnDragDown
    dragFromTopOnly
  >
    <ContactSearch {...list} />
  </Sheet>
);

function ContactSearch({ contacts, postContactSelection }: Props) {
  const [wanted, setWanted] = useState('');
  const Magnifier = extraImages.search;
  const Plus = images.svgImages.addIcon;
  const placeholder = strings('contacts_bottom_sheet_search_placeholder');
  return (
    <>
      <View style={styles.row}>
        <View style={styles.search}>
          <Magnifier width={normalize(16)} height={normalize(16)} />
          <TextInputField
            value={wanted}
            onChangeText={setWanted}
            placeholder={placeholder}
            accessibilityLabel={placeholder}
            textStyle={styles.field}
          />
        </View>
        <Plus width={normalize(26)} height={normalize(26)} />
      </View>
      <FlatList
        data={found(contacts, wanted, ({ displayName }) => displayName)}
        ListEmptyComponent={<GenericEmptyListComponent message={strings('not_found')} />}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => <ContactRow contact={item} onPress={() => postContactSelection(item)} />}
      />
    </>
  );
}

const initialsOf = (name: string) =>
  name
    .toUpperCase()
    .split(' ')
    .slice(0, 2)
    .map(([first]) => first)
    .join('');

const ContactRow = ({ contact, onPress }: { contact: Contact; onPress: () => void }) => (
  <AppTouchable style={styles.row} onPress={onPress} accessibilityLabel={contact.displayName}>
    {contact.hasThumbnail ? (
      <Image source={{ uri: contact.thumbnailPath }} style={styles.avatar} />
    ) : (
      <View style={styles.avatar}>
        <AppText style={styles.initials}>{initialsOf(contact.displayName)}</AppText>
      </View>
    )}
    <AppText style={styles.name}>{contact.displayName}</AppText>
  </AppTouchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(12),
    paddingHorizontal: normalize(20),
    paddingVertical: normalize(8),
  },
  search: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(8),
    paddingHorizontal: normalize(14),
    borderRadius: normalize(22),
    backgroundColor: INPUT_BG_COLOR,
  },
  field: { fontFamily: Gilroy.Medium, flex: 1, borderBottomWidth: 0 },
  avatar: {
    alignItems: 'center',
    justifyContent: 'center',
    width: normalize(36),
    height: normalize(36),
    borderRadius: normalize(18),
    backgroundColor: ADD_CIRCLE,
  },
  initials: { fontFamily: Gilroy.Bold, fontSize: normalize(14), color: COLOR_WHITE },
  name: { flexShrink: 1, fontFamily: Gilroy.Medium, fontSize: normalize(15), color: CONTACT_NAME },
});
