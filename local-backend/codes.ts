import { memory, type State } from './state';

/** Every message with a one-time code carries this one. */
export const CODE = '123456';

const waiting = memory(() => new Set<string>());

/** "Sends" a code to an e-mail address or a number. */
export const sendCode = (state: State, address: string) => void waiting(state).add(address);

export const isRightCode = (state: State, address: string, code: string) =>
  waiting(state).has(address) && code === CODE;

/** A code serves once. */
export const useUpCode = (state: State, address: string) => void waiting(state).delete(address);
