import { isIos } from '../platform';
import { type Biometrics, FACE_ID } from './types';

// A browser reaches the device's sensor only through a passkey. This one opens nothing anywhere:
// it is made and used for the check of the finger or the face that goes with it.
const KEY = 'biometric-passkey';

const random = () => crypto.getRandomValues(new Uint8Array(32));

const makePasskey = async () => {
  const made = await navigator.credentials.create({
    publicKey: {
      challenge: random(),
      rp: { name: 'Tazu' },
      user: { id: new TextEncoder().encode('tazu'), name: 'Tazu', displayName: 'Tazu' },
      pubKeyCredParams: [-7, -257].map(alg => ({ type: 'public-key' as const, alg })),
      authenticatorSelection: { authenticatorAttachment: 'platform', userVerification: 'required' },
    },
  });
  localStorage.setItem(KEY, JSON.stringify([...new Uint8Array((made as PublicKeyCredential).rawId)]));
};

const checkPasskey = (id: string) =>
  navigator.credentials.get({
    publicKey: {
      challenge: random(),
      userVerification: 'required',
      allowCredentials: [{ type: 'public-key', id: new Uint8Array(JSON.parse(id)) }],
    },
  });

export const getSensorType: Biometrics['getSensorType'] = async () => {
  const isThere = await globalThis.PublicKeyCredential?.isUserVerifyingPlatformAuthenticatorAvailable();
  if (!isThere) throw new Error('This browser offers no biometric sensor.');
  return isIos ? FACE_ID : 'Biometrics';
};

export const authenticate: Biometrics['authenticate'] = async () => {
  const id = localStorage.getItem(KEY);
  try {
    await (id ? checkPasskey(id) : makePasskey());
    return true;
  } catch {
    // The user may also have deleted the passkey, which looks the same. The next check makes a new one.
    localStorage.removeItem(KEY);
    return false;
  }
};

/** The browser's dialog goes with the page. */
export const release: Biometrics['release'] = () => {};
