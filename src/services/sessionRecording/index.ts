import { getDeviceId } from '../device/info';
import { uuidv4 } from '../device/uuid';
import { environment, PROD } from '../environment';
import { tell } from '../outside';
import { settings } from '../settings';
import { AppStorage } from '../storage/AppStorage';
import type { UxCamEvent } from './events';

export { type UxCamEvent, UxCamEvents } from './events';

type Properties = Record<string, unknown>;

const isRecording = () => environment() === PROD;

const session = uuidv4();
let start: (appKey: string) => void;
const started = new Promise<string>(resolve => {
  start = resolve;
});

/** What happens before the recording has started is told once it has. */
const record = async (kind: string, details: Properties = {}) => {
  if (!isRecording()) return;
  const time = new Date().toISOString();
  const appKey = await started;
  const device = await getDeviceId();
  await tell(settings.sessionRecording.address, `/${kind}`, { appKey, session, device, time, ...details });
};

/** Starts the recording of this run. Only live builds record. */
export const initializeUXCamSDK = async () => {
  if (!isRecording()) return;
  start(await AppStorage.getUXCAMAppKey());
  await record('start');
};

export const tagScreenNameInUXCam = (name: string) => record('screen', { name });

export const setIndentityInUXCam = async (identity?: string | null) => {
  if (identity) await record('identity', { identity });
};

export const setUserPropertyInUXCam = async (properties: Properties) => {
  for (const [name, value] of Object.entries(properties)) {
    if (value != null && value !== '') record('property', { name, value });
  }
};

export const logEventInUXCam = (event: UxCamEvent, properties?: Properties) =>
  record('event', { event, properties });

/**
 * Keeps a view out of the recording. Only names and events are told, never what a screen looks like,
 * so there is nothing to hide yet; a recorder of pictures would have to.
 */
export const hideSensitiveViewInUXCam = (_view: unknown) => {};
