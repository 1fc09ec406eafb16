import type { UseLoadableSource } from './types';

export const useLoadableSource: UseLoadableSource = source => source;
