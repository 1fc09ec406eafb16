import { dispatchAction } from '../../state/handle';
import type { OtherTabs } from './types';

// A phone runs the app once.
export const tellOtherTabs: OtherTabs['tellOtherTabs'] = () => {};
export const followOtherTabs: OtherTabs['followOtherTabs'] = () => {};
export const dispatchInAllTabs: OtherTabs['dispatchInAllTabs'] = dispatchAction;
