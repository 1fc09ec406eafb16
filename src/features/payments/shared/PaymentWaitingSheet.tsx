import type { Ref } from 'react';
import { ActivityIndicator } from 'react-native';
import { VIOLET_COLOR } from '@/theme/colors';
import { SheetText } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { PanelSheet } from './PanelSheet';

/** Shown while a payment is under way. The user cannot close it. */
export const PaymentWaitingSheet = ({ ref, message = '' }: { ref?: Ref<SheetHandle>; message?: string }) => (
  <PanelSheet ref={ref} name={message} heightRatio={0.5} closeOnPressMask={false} closeOnPressBack={false}>
    <ActivityIndicator size="large" color={VIOLET_COLOR} />
    <SheetText>{message}</SheetText>
  </PanelSheet>
);
