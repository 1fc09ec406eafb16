import type { WithTextSides } from './types';

export const withTextSides: WithTextSides = style => style;
