import { Asset } from 'expo-asset';

// Asked before the fallback is loaded, which takes this name.
const hasOwnReader = 'BarcodeDetector' in globalThis;

/** The reader on which the camera falls back would fetch its program from an outside host. */
export const prepareReader = async () => {
  if (hasOwnReader) return;
  const { prepareZXingModule, purgeZXingModule } = await import('barcode-detector');
  try {
    await prepareZXingModule({ overrides, fireImmediately: true });
  } catch (failure) {
    // The reader would keep the failure for every later visit.
    purgeZXingModule();
    throw failure;
  }
};

// The package comes with the reader, in the one version that fits it.
const overrides = { locateFile: () => Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm')).uri };
