import { Asset } from 'expo-asset';

const browser: Partial<Pick<typeof globalThis, 'BarcodeDetector'>> = globalThis;
// Asked before the fallback is loaded, which takes this name.
const ownReader = browser.BarcodeDetector;

/** The reader on which the camera falls back would fetch its program from an outside host. */
export const prepareReader = async () => {
  // On an Android phone without Google's services the browser's own reader is there, and knows no codes.
  if ((await ownReader?.getSupportedFormats())?.length) return;
  const { BarcodeDetector, prepareZXingModule, purgeZXingModule } = await import('barcode-detector');
  try {
    await prepareZXingModule({ overrides, fireImmediately: true });
  } catch (failure) {
    // The reader would keep the failure for every later visit.
    purgeZXingModule();
    throw failure;
  }
  browser.BarcodeDetector = BarcodeDetector;
};

// The package comes with the reader, in the one version that fits it.
const overrides = { locateFile: () => Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm')).uri };
