import { memo, type Ref, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getFormattedPrice } from '@/services/format/prices';
import { COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { Button } from '../buttons/Button';
import { useJoinedRef } from '../useJoinedRef';
import { BottomSheet } from './BottomSheet';
import { SheetText } from './parts';
import type { SheetHandle } from './Sheet';

type Props = {
  ref?: Ref<SheetHandle>;
  amountDue: number | string;
  onConfirm: () => void;
  onClose?: () => void;
  /** Closes the sheet. Under the popup queue: `() => closePopup(popup)`. */
  close?: () => void;
};

/** Asks whether an amount may be taken from the balance. */
export const PlanBalanceSheet = memo(function PlanBalanceSheet({
  ref,
  amountDue,
  onConfirm,
  onClose,
  close,
}: Props) {
  const sheet = useRef<SheetHandle>(null);
  const joinedRef = useJoinedRef<SheetHandle>(handle => {
    sheet.current = handle;
  }, ref);
  const leave = close ?? (() => sheet.current?.close());
  const confirm = () => {
    leave();
    onConfirm();
  };

  const message = formate(
    strings('bottom_sheet_booster_display_message_wallet'),
    getFormattedPrice(amountDue),
  );

  return (
    <BottomSheet ref={joinedRef} name={message} onClose={onClose}>
      <SheetText style={styles.message} testID="planBalanceSheetWalletTextId">
        {message}
      </SheetText>
      <Button
        text={strings('plan_renewal_paynow_button_text')}
        style={styles.pay}
        onPress={confirm}
        testID="planBalanceSheetRenewalPaynowBtnId"
      />
      <Button
        text={strings('plan_renewal_paynow_cancel_button_text')}
        isShadow={false}
        style={styles.cancel}
        textStyle={styles.cancelText}
        onPress={leave}
        testID="planBalanceSheetRenewalCancelBtnId"
      />
    </BottomSheet>
  );
});

const styles = StyleSheet.create({
  message: {
    marginHorizontal: normalize(10),
    marginTop: normalize(15),
    marginBottom: normalize(10),
  },
  pay: { width: 'auto', alignSelf: 'stretch', marginHorizontal: normalize(18) },
  cancel: {
    width: 'auto',
    alignSelf: 'stretch',
    marginHorizontal: normalize(18),
    marginBottom: normalize(18),
    backgroundColor: COLOR_WHITE,
  },
  cancelText: { color: VIOLET_COLOR },
});
