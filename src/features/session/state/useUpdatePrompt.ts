import AsyncStorage from '@react-native-async-storage/async-storage';
import { useEffect, useRef } from 'react';
import { AppState as AppLife } from 'react-native';
import { logError } from '@/services/logger';
import { useAppSelector } from '@/services/state/appState';
import { APP_UPDATE_INFO_SHOWN_KEY } from '@/services/storage/AppStorage';
import { checkAppUpdateInfo } from './appUpdate';

/** Once per run of the app the user is told of a newer version. */
export const wasUpdateShown = async () => (await AsyncStorage.getItem(APP_UPDATE_INFO_SHOWN_KEY)) !== 'false';

/** Tells of an update. A forced one asks again whenever the user comes back. */
export const useUpdatePrompt = () => {
  const appUpdateInfo = useAppSelector(state => state.zendeskReducer.appUpdateInfo);
  const shown = useRef(appUpdateInfo);

  useEffect(() => {
    const prompt = async () => {
      if (!appUpdateInfo || (await wasUpdateShown())) return;
      shown.current = appUpdateInfo;
      checkAppUpdateInfo(appUpdateInfo);
    };
    prompt().catch(logError);
  }, [appUpdateInfo]);

  useEffect(() => {
    let last = AppLife.currentState;
    const subscription = AppLife.addEventListener('change', next => {
      const isBack = next === 'active' && (last === 'inactive' || last === 'background');
      if (isBack && shown.current?.forceUpdate === 'true') checkAppUpdateInfo(shown.current);
      last = next;
    });
    return () => subscription.remove();
  }, []);
};
