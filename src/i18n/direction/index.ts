import { I18nManager } from 'react-native';
import type { Direction } from './types';

export const isRTL: Direction['isRTL'] = () => I18nManager.isRTL;

export const forceRTL: Direction['forceRTL'] = isRightToLeft => {
  I18nManager.allowRTL(isRightToLeft);
  I18nManager.forceRTL(isRightToLeft);
};
