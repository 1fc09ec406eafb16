import type { FunctionComponent } from 'react';

export type SaidAloudComponent = FunctionComponent<{ text: string }>;
