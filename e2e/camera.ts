import { readFileSync } from 'node:fs';
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer';
import type { Phone } from './harness';

const writer = readFileSync(require.resolve('zxing-wasm/writer/zxing_writer.wasm'));
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(writer).buffer } });

/** Runs in the page: its camera films a table, on which the picture lies. */
const film = async (picture: string) => {
  const scene = window as { inView?: HTMLImageElement };
  const isFilming = 'inView' in scene;
  const image = picture ? Object.assign(new Image(), { src: picture }) : undefined;
  await image?.decode();
  scene.inView = image;
  if (isFilming) return;

  const canvas = Object.assign(document.createElement('canvas'), { width: 720, height: 1280 });
  const pen = canvas.getContext('2d')!;
  setInterval(() => {
    pen.fillStyle = 'tan';
    pen.fillRect(0, 0, canvas.width, canvas.height);
    if (scene.inView) pen.drawImage(scene.inView, 110, 560, 500, 200);
  }, 100);
  navigator.mediaDevices.getUserMedia = async () => {
    const stream = canvas.captureStream();
    const [track] = stream.getTracks();
    const settings = track.getSettings();
    track.getSettings = () => ({ ...settings, facingMode: 'environment' });
    return stream;
  };
};

/**
 * Holds a bar code with this text before the camera; without a text the camera sees none.
 * The phone has a camera from the first call on, so make one before the app asks for it.
 */
export async function holdBeforeCamera(phone: Phone, text?: string) {
  const drawing = text && (await writeBarcode(text, { format: 'Code128' })).svg;
  await phone.page.context().grantPermissions(['camera']);
  await phone.page.evaluate(film, drawing ? `data:image/svg+xml,${encodeURIComponent(drawing)}` : '');
}
