import { useState } from 'react';
import {
  Keyboard,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { localDigits } from '@/services/format/phoneNumbers';
import { BORDER_COLOR, BRAND_GUIDE_PINK, COLOR_BLACK, COLOR_WARNING_RED, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { useErrorLine } from '@/ui/inputs/useErrorLine';
import { LeftToRight } from '@/ui/LeftToRight';
import type { Fields } from './formRules';
import { type AddressForm, COUNTRY_CODE } from './useAddressForm';

const names: Record<keyof Fields, [title: TextKey, inputId: string, titleId?: string]> = {
  street: ['delivery_detail_street', 'AddrStreetInputId', 'streetNameTxtMsg'],
  building: ['delivery_detail_building', 'AddrBuildingInputId', 'buildingNameTxtMsg'],
  apartment: ['delivery_nearest_landmard', 'AddrApartmentNumberInputId', 'apartmentnoTxtMsg'],
  mobileNumber: ['delivery_detail_contact_no', 'AddrContactInputId', 'contactNoTxtMsg'],
  comment: ['delivery_detail_additional_info', 'AddrAdditionalInputId'],
};

const [LEAST_HEIGHT, MOST_HEIGHT] = [normalize(40), normalize(60)];

type Props = { form: AddressForm; isOnViolet?: boolean; hasComment?: boolean };

export const AddressInputs = ({ hasComment, ...shared }: Props) => (
  <>
    <Field {...shared} name="street" />
    <View style={styles.pair}>
      <Field {...shared} name="building" style={styles.building} />
      <Field {...shared} name="apartment" style={styles.apartment} />
    </View>
    <Field {...shared} name="mobileNumber" />
    {hasComment && <Field {...shared} name="comment" maxLength={100} />}
  </>
);

type FieldProps = Props &
  Pick<TextInputProps, 'maxLength'> & { name: keyof Fields; style?: StyleProp<ViewStyle> };

function Field({ form, name, isOnViolet, style, maxLength }: FieldProps) {
  const [title, inputId, titleId] = names[name];
  // Red cannot be read on violet.
  const [titleColor, errorColor] = isOnViolet
    ? [COLOR_WHITE, BRAND_GUIDE_PINK]
    : [COLOR_BLACK, COLOR_WARNING_RED];
  const errorKey = form.errors[name];
  const error = errorKey && strings(errorKey);
  const errorLine = useErrorLine(error);
  const [textHeight, setTextHeight] = useState(0);
  const value = form.fields[name];
  const input = { ...errorLine.field, value, accessibilityLabel: strings(title), testId: inputId };
  // Behind the country code no number begins with 0.
  const changeNumber = (text: string) => {
    const digits = localDigits(text)?.replace(/^0/, '');
    if (digits !== undefined) form.change(name, digits.slice(0, 10));
  };
  const height = value ? Math.min(Math.max(textHeight, LEAST_HEIGHT), MOST_HEIGHT) : LEAST_HEIGHT;

  return (
    <View style={style}>
      <AppText style={[styles.title, { color: titleColor }]} testID={titleId}>
        {strings(title)}
      </AppText>
      {name === 'mobileNumber' ? (
        <LeftToRight style={[styles.box, styles.phone]}>
          <AppText style={styles.prefix}>+{COUNTRY_CODE}</AppText>
          <TextInputField
            {...input}
            keyboardType="number-pad"
            onChangeText={changeNumber}
            textStyle={[styles.text, styles.number]}
          />
        </LeftToRight>
      ) : (
        <View style={styles.box}>
          <TextInputField
            {...input}
            multiline
            // A long address takes two lines, but has no line breaks of its own.
            blurOnSubmit
            onSubmitEditing={Keyboard.dismiss}
            maxLength={maxLength}
            onChangeText={text => form.change(name, text)}
            onContentSizeChange={({ nativeEvent }) => setTextHeight(nativeEvent.contentSize.height)}
            textStyle={[styles.text, styles.lines, { height }]}
          />
        </View>
      )}
      <View style={styles.errorRoom}>
        {error && (
          <AppText {...errorLine.line} style={[styles.error, { color: errorColor }]}>
            {error}
          </AppText>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: normalize(12) },
  building: { flex: 57 },
  apartment: { flex: 43 },
  title: { marginBottom: normalize(7), fontFamily: Gilroy.Semibold, fontSize: normalize(14) },
  box: {
    paddingHorizontal: normalize(12),
    borderWidth: 1,
    borderColor: BORDER_COLOR,
    borderRadius: normalize(8),
    backgroundColor: COLOR_WHITE,
  },
  text: { borderBottomWidth: 0, fontFamily: Gilroy.Medium, fontSize: normalize(16), color: COLOR_BLACK },
  lines: { paddingVertical: normalize(10), lineHeight: normalize(20), textAlignVertical: 'center' },
  phone: { flexDirection: 'row', alignItems: 'center', gap: normalize(10) },
  prefix: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_BLACK, writingDirection: 'ltr' },
  number: { flex: 1, minWidth: 0, height: LEAST_HEIGHT, textAlign: 'left', writingDirection: 'ltr' },
  errorRoom: { minHeight: normalize(20), justifyContent: 'center' },
  error: { fontFamily: Gilroy.Semibold, fontSize: normalize(13) },
});
