import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { BackHandler } from 'react-native';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import { getState } from '@/services/state/handle';
import { isPortIn } from '../planCart';

/** A number that is being moved over is confirmed already: there is no way back behind that. */
const isNumberMoving = () => {
  const { userSessionReducer, accountActivationReducer, journeyReducer } = getState();
  const session = userSessionReducer.response ?? userSessionReducer.sessionResponse;
  if (session) {
    return session.userDetails?.userRegistrationStage === 'OTP_VERIFIED' && isPortIn(session.journeyType);
  }
  return (
    accountActivationReducer.response?.status === API_RESPONSE_SUCCESS && isPortIn(journeyReducer.journeyType)
  );
};

/** Once locked, the page stays so as long as it lives. */
export const useBackLock = () => {
  const [isLocked, setIsLocked] = useState(false);

  // Only in front: the key still belongs to the pages that open over this one.
  useFocusEffect(
    useCallback(() => {
      if (!isLocked && !isNumberMoving()) return;
      setIsLocked(true);
      const handler = BackHandler.addEventListener('hardwareBackPress', () => true);
      return () => handler.remove();
    }, [isLocked]),
  );

  return isLocked;
};
