import { getDeviceLanguage } from '../deviceLanguage';
import type { Direction } from './types';

// The toolkit's own switch does nothing in the browser, so the wish for the next run is kept beside the page.
const KEY = 'layout-direction';

// The first run follows the browser's language, as a phone's follows the system's.
const isRightToLeft = (() => {
  const wish = globalThis.localStorage?.getItem(KEY);
  return wish ? wish === 'rtl' : ['ar', 'ku'].includes(getDeviceLanguage() ?? '');
})();

// Dialogs are drawn outside the root view: the document itself carries the direction.
if (globalThis.document) document.documentElement.dir = isRightToLeft ? 'rtl' : 'ltr';

export const isRTL: Direction['isRTL'] = () => isRightToLeft;

export const forceRTL: Direction['forceRTL'] = wanted => {
  localStorage.setItem(KEY, wanted ? 'rtl' : 'ltr');
};
