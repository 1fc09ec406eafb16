import { type BarcodeSettings, CameraView } from 'expo-camera';
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { requestScannerPermission } from '@/services/device/permissions';
import { logError } from '@/services/logger';
import { COLOR_BLACK, COLOR_ERROR, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { codeOf } from '../inputs/cleaning';
import { prepareReader } from './prepareReader';

export type BarCodeRead = { data: string };

type Props = {
  /** Called again and again while a code is in view. Without it reads are dropped. */
  onBarCodeRead?: ((read: BarCodeRead) => void) | null;
};

/** A browser reads nothing without a list. */
const EVERY_TYPE: BarcodeSettings = {
  barcodeTypes: [
    'aztec',
    'codabar',
    'code39',
    'code93',
    'code128',
    'datamatrix',
    'ean8',
    'ean13',
    'itf14',
    'pdf417',
    'qr',
    'upc_a',
    'upc_e',
  ],
};

type Stage = 'starting' | 'reading' | 'failed';

const start = async (): Promise<Stage> => {
  try {
    await prepareReader();
    return (await requestScannerPermission()) ? 'reading' : 'failed';
  } catch (failure) {
    logError(failure);
    return 'failed';
  }
};

/** The back camera, with a frame that shows where to hold the code. Reads anywhere in the picture count. */
export function Scanner({ onBarCodeRead }: Props) {
  const [stage, setStage] = useState<Stage>('starting');
  useEffect(() => void start().then(setStage), []);

  // The browser's camera keeps the first callback that it gets.
  const newest = useRef(onBarCodeRead);
  useEffect(() => {
    newest.current = onBarCodeRead;
  });

  // Phones misread a digit now and then, but hardly the same one twice. A code in view is read again
  // within half a second.
  const seen = useRef(new Set<string>());
  const read = (data: string) => {
    if (seen.current.has(data)) newest.current?.({ data });
    seen.current.add(data);
  };

  return (
    <View testID="scanner" style={styles.scanner}>
      {stage === 'starting' && (
        <ActivityIndicator color={COLOR_WHITE} aria-label={strings('loader_loading_message')} />
      )}
      {stage === 'failed' && (
        <AppText role="alert" style={styles.failure}>
          {strings('scanner_failed')}
        </AppText>
      )}
      {stage === 'reading' && (
        <>
          <CameraView
            style={StyleSheet.absoluteFill}
            facing="back"
            flash="on"
            mute
            barcodeScannerSettings={EVERY_TYPE}
            onBarcodeScanned={({ data }) => read(codeOf(data))}
            onMountError={() => setStage('failed')}
          />
          <View accessible role="img" aria-label={strings('scanner_hint')} style={styles.frame} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  scanner: { flex: 1, justifyContent: 'center', backgroundColor: COLOR_BLACK },
  frame: {
    position: 'absolute',
    top: '40%',
    start: '10%',
    width: '80%',
    height: normalize(150),
    borderWidth: 5,
    borderColor: COLOR_ERROR,
  },
  failure: {
    marginHorizontal: '10%',
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(16),
    color: COLOR_WHITE,
    textAlign: 'center',
  },
});
