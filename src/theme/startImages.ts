import type { ImageSourcePropType } from 'react-native';
import { drawing } from './drawing';

/** What the first screen and the error page draw. With `images` or `flags` the start would wait for all their drawings. */
export const startImages = {
  tazuWhiteLogo: drawing(() => require('../../assets/artwork/logo.svg')),
  pillar1: drawing(() => require('../../assets/artwork/TAZUPillar.svg')),
  UpArrow: drawing(() => require('../../assets/drawings/UpArrow.svg')),
  DownArrow: drawing(() => require('../../assets/drawings/DownArrow.svg')),
  blackBack: drawing(() => require('../../assets/drawings/blackBack.svg')),
  careIcon: drawing(() => require('../../assets/drawings/careIcon.svg')),
  britishFlag: drawing(() => require('circle-flags/flags/gb.svg')),
  iraqiFlag: drawing(() => require('circle-flags/flags/iq.svg')),
};

export const onboardingLogoutBlack: ImageSourcePropType = require('../../assets/logout_black_icon.png');
