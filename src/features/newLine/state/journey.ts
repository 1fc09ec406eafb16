import { createAction } from '@reduxjs/toolkit';
import { lastingSlice } from '@/services/state/slice';

/** The four ways to a line: a new number or a moved one, with a SIM to be delivered or one already held. */
export const JOURNEY_TYPE = {
  JOIN_QELO: 'JOIN_QELO',
  QELO_SIM: 'QELO_SIM',
  KIVO_MNP: 'KIVO_MNP',
  KIVO_MNP_QELO_SIM: 'KIVO_MNP_QELO_SIM',
} as const;

export type JourneyType = keyof typeof JOURNEY_TYPE;

export const holdsStoreSim = (journeyType?: string | null) =>
  journeyType === JOURNEY_TYPE.QELO_SIM || journeyType === JOURNEY_TYPE.KIVO_MNP_QELO_SIM;

export const isPortIn = (journeyType?: string | null) =>
  journeyType === JOURNEY_TYPE.KIVO_MNP || journeyType === JOURNEY_TYPE.KIVO_MNP_QELO_SIM;

export const isNewNumber = (journeyType?: string | null) =>
  journeyType === JOURNEY_TYPE.JOIN_QELO || journeyType === JOURNEY_TYPE.QELO_SIM;

/** A SIM is still to be ordered: the newcomer has none from a store. */
export const needsSim = (journeyType?: string | null) =>
  journeyType === JOURNEY_TYPE.JOIN_QELO || journeyType === JOURNEY_TYPE.KIVO_MNP;

export const setJourneyType = createAction<JourneyType>('ACTION_JOURNEY');

const initial: { journeyType: JourneyType | '' } = { journeyType: '' };

/** The journey in force. Nothing resets it: it holds the last choice as long as the app runs. */
export const journeyReducer = lastingSlice(initial, on => {
  on(setJourneyType, journeyType => ({ journeyType }));
});
