import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { getSensorType } from '@/services/device/biometrics';
import type { SensorType } from '@/services/device/biometrics/types';

/** The phone's biometric sensor. It may have been set up while the app was in the background. */
export function useSensorType() {
  const [sensorType, setSensorType] = useState<SensorType>();

  useEffect(() => {
    const ask = () => getSensorType().then(setSensorType, () => setSensorType(undefined));
    const subscription = AppState.addEventListener('change', next => {
      if (next === 'active') ask();
    });
    ask();
    return () => subscription.remove();
  }, []);

  return sensorType;
}
