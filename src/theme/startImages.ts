import { drawing } from './drawing';

/** What the first screen draws. With `images` or `flags` it would wait for all their drawings. */
export const startImages = {
  tazuWhiteLogo: drawing(() => require('../../assets/artwork/logo.svg')),
  pillar1: drawing(() => require('../../assets/artwork/TAZUPillar.svg')),
  UpArrow: drawing(() => require('../../assets/drawings/UpArrow.svg')),
  DownArrow: drawing(() => require('../../assets/drawings/DownArrow.svg')),
  britishFlag: drawing(() => require('circle-flags/flags/gb.svg')),
  iraqiFlag: drawing(() => require('circle-flags/flags/iq.svg')),
};
