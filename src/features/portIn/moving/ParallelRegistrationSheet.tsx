import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { CardSheet } from '@/ui/sheets/CardSheet';
import { SheetButton, SheetText } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { PortInWaiting } from '../PortInWaiting';
import { type EarlierRegistration, offerFor } from './conflict';

type Props = {
  ref: Ref<SheetHandle>;
  earlier: EarlierRegistration;
  isMNPDeletionLoading: boolean;
  onStartOver: () => void;
  onSignIn: () => void;
  /** What opens over the sheet. */
  children: ReactNode;
};

const HEIGHT = normalize(375);

/** The ways on for somebody whose number has a registration already. */
export function ParallelRegistrationSheet({
  ref,
  earlier,
  isMNPDeletionLoading,
  onStartOver,
  onSignIn,
  children,
}: Props) {
  const { message, canStartOver, signInText } = offerFor(earlier);
  return (
    <CardSheet
      ref={ref}
      name={message}
      height={HEIGHT}
      closeOnDragDown={!isMNPDeletionLoading}
      closeOnPressMask={!isMNPDeletionLoading}
      closeOnPressBack={!isMNPDeletionLoading}
      cardStyle={styles.card}
    >
      {isMNPDeletionLoading ? (
        <PortInWaiting text={strings('loader_loading_message')} />
      ) : (
        <>
          <View style={styles.middle}>
            <SheetText style={styles.message}>{message}</SheetText>
          </View>
          <SheetButton
            text={strings('parallel_mnp_error_button1')}
            isActive={canStartOver}
            style={styles.button}
            onPress={onStartOver}
            testID="parallelStartOverId"
          />
          <SheetButton text={signInText} style={styles.button} onPress={onSignIn} testID="parallelSignInId" />
        </>
      )}
      {children}
    </CardSheet>
  );
}

const styles = StyleSheet.create({
  // The drag area above it goes while the sheet waits. Held at the foot, the card does not jump.
  card: { height: HEIGHT - normalize(40), marginTop: 'auto', marginBottom: normalize(12) },
  middle: { flex: 1, justifyContent: 'center', marginTop: -normalize(16) },
  message: { fontFamily: Gilroy.Medium, fontSize: normalize(16) },
  button: { marginTop: normalize(12), marginBottom: 0 },
});
