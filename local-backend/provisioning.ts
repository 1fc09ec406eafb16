// A paid line comes to life while the app asks about it, so that the wait looks the same whenever one comes to it.
import { activateLine, lineOrderOf } from './newcomers';
import { trait, type Person } from './person';
import type { State } from './state';

/** The statuses that a new line still goes through, one at each question. The last one stays. */
export const provisioning = trait(() => ({ statuses: ['INACTIVE', 'ACTIVATED'] }));

const hasSim = ({ journey, delivery }: Person) =>
  journey.journeyType?.endsWith('QELO_SIM') ||
  journey.currentStage === 'ACTIVATION_IN_PROGRESS' ||
  delivery?.status === 'DELIVERED';

const swapWait = trait(() => ({ wasAsked: false }));

/** A swapped SIM works at the second question after the courier has registered it. */
const provisionSwap = (person: Person) => {
  const wait = swapWait(person);
  wait.wasAsked = !wait.wasAsked;
  if (wait.wasAsked) return;
  person.activationStatus = 'ACTIVATED';
};

export const provision = (state: State, person: Person) => {
  if (person.activationStatus === 'SIM_SWAP' && person.delivery?.irmTriggerReceived) provisionSwap(person);
  const order = lineOrderOf(state, person);
  if (person.registration !== 'OTP_VERIFIED' || order?.state !== 'PAID' || !hasSim(person)) return;
  person.activationStatus = provisioning(person).statuses.shift() ?? person.activationStatus;
  if (person.activationStatus === 'ACTIVATED') activateLine(person);
};
