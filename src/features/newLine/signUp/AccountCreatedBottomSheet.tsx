import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { setIndentityInUXCam } from '@/services/sessionRecording';
import { AppStorage } from '@/services/storage/AppStorage';
import { Gilroy } from '@/theme/fonts';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { floatingLook } from '@/ui/sheets/looks';
import { SheetButton, SheetText, SheetTitle } from '@/ui/sheets/parts';
import { Sheet, type SheetHandle } from '@/ui/sheets/Sheet';
import { readSignUpRecord } from '../state/signUpRecord';

type Props = { ref: Ref<SheetHandle>; onConfirmButtonPress: () => void; onClosed: () => void };

const JoinedHands = extraImages['join-hands'];

const trackUXCamUserIdentity = async () => {
  const { name1, name2, name3, name4 } = await readSignUpRecord();
  setIndentityInUXCam([name1, name2, name3, name4].filter(Boolean).join(' ').trim());
};

/** However it is closed, the journey is marked as one that has its account. */
export function AccountCreatedBottomSheet({ ref, onConfirmButtonPress, onClosed }: Props) {
  const onContinuePress = () => {
    AppStorage.setAccountCreationFlag();
    trackJourneyScreen('account_creation_otp_validated');
    trackUXCamUserIdentity();
    onConfirmButtonPress();
  };
  const onSheetClose = () => {
    AppStorage.setAccountCreationFlag();
    onClosed();
  };

  return (
    <Sheet
      ref={ref}
      name={strings('account_creation_success_title_text')}
      height={normalize(isIos ? 525 : 475)}
      openDuration={250}
      closeDuration={250}
      closeOnDragDown
      customStyles={floatingLook}
      onClose={onSheetClose}
    >
      <View style={styles.content}>
        <JoinedHands width="100%" />
        <SheetTitle style={styles.title} testID="accreationconfirmationId">
          {strings('account_creation_success_title_text')}
        </SheetTitle>
        <SheetText style={styles.text} testID="accountdetailsInfoId">
          {strings('account_creation_success_info_text')}
        </SheetText>
      </View>
      <SheetButton text={strings('continue')} onPress={onContinuePress} testID="acCompletedNextId" />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'center', gap: normalize(22) },
  title: { fontSize: normalize(26) },
  text: { fontFamily: Gilroy.Medium },
});
