import { memo, type Ref } from 'react';
import { strings } from '@/i18n/locale';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { MessageSheet } from './MessageSheet';
import type { SheetHandle } from './Sheet';

type Props = { ref?: Ref<SheetHandle>; message?: string; messageTestId?: string; onClose?: () => void };

export const ErrorBottomSheet = memo(function ErrorBottomSheet({
  message = strings('error_generic_message'),
  messageTestId = 'BttmshtSomethingWentWrongID',
  ...rest
}: Props) {
  return (
    <MessageSheet
      {...rest}
      message={message}
      messageTestId={messageTestId}
      picture={images.iconCross}
      pictureSize={normalize(74)}
    />
  );
});
