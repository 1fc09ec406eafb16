import { answer } from '../answers';
import { json, oneOf, optional, text } from '../fields';
import { journeyType } from '../newcomers';
import type { Person } from '../people';
import { gateway, get, post } from '../routes';
import { memory, type State } from '../state';

// Newcomers without an account yet are known by the id of their phone.
const journeys = memory(() => new Map<string, Person['journey']>());

const journeyOf = (state: State, id: string): Person['journey'] => {
  const person = state.find(id);
  if (person) return person.journey;
  const known = journeys(state);
  if (!known.has(id)) known.set(id, {});
  return known.get(id)!;
};

const userDetails = (person: Person) => {
  const { user, firstName, name2, name3, lastName, emailId, dob, phoneNo, externalID, activationStatus } =
    person;
  return {
    user,
    firstName,
    name2,
    name3,
    lastName,
    emailId,
    dob,
    phoneNo,
    externalID,
    activationStatus,
    userRegistrationStage: activationStatus ? 'ACTIVATED' : 'OTP_VERIFIED',
    deliveryType: person.journey.deliveryType,
  };
};

export const onboarding = gateway('onboarding', [
  post(
    '/onboarding/stage/{0}',
    json({ currentStage: text, journeyType, deliveryType: optional(oneOf('HOME_DELIVERY', 'STORE_PICKUP')) }),
    ({ state, params: [id], body }) => {
      Object.assign(journeyOf(state, id), body);
      return answer(200, {});
    },
  ),

  get('/user-session/stage?userId={0}', ({ state, params: [id] }) => {
    const person = state.find(id);
    return { ...journeyOf(state, id), ...(person && { userDetails: userDetails(person) }) };
  }),
]);
