import { memo, type Ref } from 'react';
import { normalize } from '@/theme/sizes';
import { MessageSheet } from './MessageSheet';
import type { SheetHandle } from './Sheet';

type Props = { ref?: Ref<SheetHandle>; message?: string; onClose?: () => void };

export const SuccessBottomSheet = memo(function SuccessBottomSheet(props: Props) {
  return (
    <MessageSheet
      {...props}
      messageTestId="SuccessMsgID"
      picture={require('../../../assets/success_right_icon.png')}
      pictureSize={normalize(70)}
    />
  );
});
