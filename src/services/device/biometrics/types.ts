/** The kinds of sensor that the app tells apart, and the word for all others. */
export type SensorType = 'Touch ID' | 'Face ID' | 'Biometrics';
export const TOUCH_ID = 'Touch ID';
export const FACE_ID = 'Face ID';

export type Biometrics = {
  /** Fails when there is no sensor, when nobody has set it up, or when a photo would do. */
  getSensorType: () => Promise<SensorType>;
  /** Asks for a finger or a face; false when it was not the owner's, or when the user declined. */
  authenticate: (title: string) => Promise<boolean>;
  /** Ends a check that is still waiting for the user. */
  release: () => void;
};
