import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import { IS_SAVE_CARD_ENABLED } from '@/services/constants/products';
import { hideSensitiveViewInUXCam } from '@/services/sessionRecording';
import {
  BOX_BORDER_COLOR,
  COLOR_TEXT,
  COLOR_WHITE,
  DELETE_MY_ACCOUNT_COLOR,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { digitsOf } from '@/ui/inputs/cleaning';
import { TextInputField, type TextInputFieldProps } from '@/ui/inputs/TextInputField';
import { LeftToRight } from '@/ui/LeftToRight';
import { CODE_LENGTH, expiryAfter, isValidExpiry, NUMBER_LENGTH, restrictKeysHandler } from './cardEntry';

type Props = {
  style?: StyleProp<ViewStyle>;
  cardNumber?: string;
  onCardHolderName: (name: string) => void;
  onCardNumber?: (digits: string) => void;
  onExpDate: (expiry: string) => void;
  onCSV?: (digits: string) => void;
  onSaved: (isOn: boolean) => void;
  isInvalidCardNumber?: boolean;
  isInvalidCSV?: boolean;
  isAddCard?: boolean;
  saveText?: string;
  /** Labels over thin fields, in place of placeholders in thick ones. */
  isNew?: boolean;
};

const Tick = images.svgImages.TickWhite;

/** The one form for a card. `useCardForm` gives its props and says when it is complete. */
export function CardDetails({ cardNumber = '', isNew = false, ...props }: Props) {
  const [name, setName] = useState('');
  const [expiry, setExpiry] = useState('');
  const [code, setCode] = useState('');
  const [typedIn, setTypedIn] = useState<string>();
  const isInvalidExpiry = Boolean(expiry) && !isValidExpiry(expiry);

  const change = (value: string, keep: (value: string) => void, tell?: (value: string) => void) => {
    keep(value);
    tell?.(value);
  };
  const secret = (name: string) =>
    ({
      isNew,
      keyboardType: 'number-pad',
      ref: hideSensitiveViewInUXCam,
      onFocus: () => setTypedIn(name),
      onBlur: () => setTypedIn(undefined),
    }) as const;
  // Each key is judged, but nobody wants to hear so after the first one.
  const roleOfError = (name: string) => (typedIn === name ? undefined : 'alert');

  return (
    <View style={props.style}>
      <Field
        isNew={isNew}
        label={strings(isNew ? 'payment_cardholder' : 'card_details_card_holder')}
        keyboardType="email-address"
        autoComplete="cc-name"
        value={name}
        onChangeText={text => change(restrictKeysHandler(text), setName, props.onCardHolderName)}
        testId="cdCardHolderNameId"
      />
      <Field
        {...secret('number')}
        label={strings('card_details_card_number')}
        autoComplete="cc-number"
        contextMenuHidden
        aria-invalid={props.isInvalidCardNumber}
        value={cardNumber}
        onChangeText={text => props.onCardNumber?.(digitsOf(text).slice(0, NUMBER_LENGTH))}
        testId="cdCardNumberId"
      />
      {props.isInvalidCardNumber && (
        <AppText role={roleOfError('number')} style={styles.error}>
          {strings('checkout_payment_options_card_payment_invalid_card_number')}
        </AppText>
      )}
      <View style={styles.row}>
        <Field
          {...secret('expiry')}
          boxStyle={styles.expiry}
          label={strings(isNew ? 'payment_expiry' : 'card_details_card_month')}
          autoComplete="cc-exp"
          contextMenuHidden
          aria-invalid={isInvalidExpiry}
          value={expiry}
          onChangeText={text => change(expiryAfter(expiry, text), setExpiry, props.onExpDate)}
          testId="cdCardExpiryId"
        />
        <Field
          {...secret('code')}
          boxStyle={styles.rest}
          label={isNew ? strings('payment_cvv_code') : 'CVV'}
          autoComplete="cc-csc"
          maxLength={CODE_LENGTH}
          aria-invalid={props.isInvalidCSV}
          value={code}
          onChangeText={text => change(digitsOf(text), setCode, props.onCSV)}
          testId="cdCardCVVId"
        />
      </View>
      {(isInvalidExpiry || props.isInvalidCSV) && (
        <AppText
          role={roleOfError(isInvalidExpiry ? 'expiry' : 'code')}
          style={styles.error}
          testID="cdInvalidExpiryId"
        >
          {strings(
            `checkout_payment_options_card_payment_invalid_card_${isInvalidExpiry ? 'expiry' : 'csv'}`,
          )}
        </AppText>
      )}
      {IS_SAVE_CARD_ENABLED && <SaveSwitch {...props} isNew={isNew} />}
    </View>
  );
}

type FieldProps = TextInputFieldProps & { isNew: boolean; label: string; boxStyle?: StyleProp<ViewStyle> };

const Field = ({ isNew, label, boxStyle, ...input }: FieldProps) => (
  <View style={[styles.box, boxStyle]}>
    {isNew && <AppText style={styles.label}>{label}</AppText>}
    {/* Android would show "05/" as "/05". */}
    <LeftToRight>
      <TextInputField
        {...input}
        accessibilityLabel={label}
        placeholder={isNew ? undefined : label}
        textStyle={[
          styles.field,
          !isNew && styles.thick,
          // The placeholder is a text like any other.
          !!input.value && input.keyboardType === 'number-pad' && styles.digits,
        ]}
      />
    </LeftToRight>
  </View>
);

function SaveSwitch({ isNew, isAddCard, saveText, onSaved }: Props) {
  const [isOn, setIsOn] = useState(false);
  const flip = () => {
    setIsOn(!isOn);
    onSaved(!isOn);
  };
  return (
    <AppTouchable
      accessibilityRole="checkbox"
      aria-checked={isOn}
      style={styles.switch}
      onPress={flip}
      testID="cdSaveCardDetailsId"
    >
      <View style={[styles.mark, isNew && (isOn ? styles.markOn : styles.markOff)]}>
        {isOn && (isNew ? <Tick /> : <View style={styles.dot} />)}
      </View>
      <AppText style={[styles.label, styles.rest]} testID="saveTxtIsAddCardId">
        {saveText ?? strings(isAddCard ? 'payment_settings_primary_card_text' : 'card_detail_save_text')}
      </AppText>
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  box: { marginTop: normalize(14), gap: 6 },
  row: { flexDirection: 'row', gap: 12 },
  // Its placeholder is long in Kurdish.
  expiry: { width: '68%' },
  rest: { flex: 1 },
  label: { fontFamily: Gilroy.Medium, fontSize: normalize(15), color: COLOR_TEXT, textAlign: 'left' },
  field: {
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: BOX_BORDER_COLOR,
    borderBottomColor: BOX_BORDER_COLOR,
    borderRadius: 10,
    backgroundColor: COLOR_WHITE,
    fontFamily: Gilroy.Medium,
    fontSize: normalize(18),
  },
  thick: { borderWidth: 2, borderBottomWidth: 2 },
  digits: { writingDirection: 'ltr' },
  error: {
    marginTop: 6,
    fontFamily: Gilroy.Medium,
    fontSize: normalize(14),
    color: DELETE_MY_ACCOUNT_COLOR,
    textAlign: 'left',
  },
  switch: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44, marginTop: 6 },
  mark: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    borderWidth: 1,
    borderColor: BOX_BORDER_COLOR,
    backgroundColor: COLOR_WHITE,
  },
  markOn: { borderColor: VIOLET_COLOR, backgroundColor: VIOLET_COLOR },
  markOff: { backgroundColor: BOX_BORDER_COLOR },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: VIOLET_COLOR },
});
