import { restartApp } from '../../device/restart';
import { logError } from '../../logger';
import { dispatchAction, persistedStateIsStored } from '../../state/handle';
import type { OtherTabs } from './types';

const tabs = new BroadcastChannel('tokens');
const actions = new BroadcastChannel('actions');

export const tellOtherTabs: OtherTabs['tellOtherTabs'] = () => {
  // The other tabs read what is stored, and the slices change right after the tokens: wait for both.
  const tell = () => persistedStateIsStored().then(() => tabs.postMessage('changed hands'), logError);
  setTimeout(tell, 0);
};

export const followOtherTabs: OtherTabs['followOtherTabs'] = () => {
  tabs.onmessage = () => void restartApp();
  actions.onmessage = ({ data }) => dispatchAction(data);
};

export const dispatchInAllTabs: OtherTabs['dispatchInAllTabs'] = action => {
  dispatchAction(action);
  actions.postMessage(action);
};
