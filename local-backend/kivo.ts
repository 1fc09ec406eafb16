// What Kivo and the user service know of those who bring their number along.
import { lineOrderOf } from './newcomers';
import { trait, type Person } from './person';
import type { State } from './state';

/**
 * Kivo's comparison of the personal details with its own. It goes through its `statuses`, one at each
 * question, and the last one stays. A correction begins the next check.
 */
export const verification = trait(() => ({
  count: 1,
  statuses: ['ACCEPTED'],
  afterCorrection: ['ACCEPTED'],
}));

export const goOnVerifying = (person: Person) => {
  if (person.registration !== 'OTP_VERIFIED' || person.journey.journeyType !== 'KIVO_MNP') return;
  const { statuses, count } = verification(person);
  const status = statuses.shift();
  if (status)
    person.kyc = { ...person.kyc, personalDetailsVerificationStatus: status, mnpVerificationCount: count };
};

/** Only a registration that a conflict has named, and that nobody has paid for, can be dropped. */
export const conflict = trait(() => ({ canBeDropped: false }));

/** What a newcomer is told of whoever has registered the same number before. */
export const nameInConflict = (state: State, owner: Person) => {
  const { user, emailId, loginProvider, registration, journey } = owner;
  const stage = journey.currentStage ?? registration;
  conflict(owner).canBeDropped = registration !== 'ACTIVATED' && lineOrderOf(state, owner)?.state !== 'PAID';
  return {
    userId: user,
    email: emailId,
    socialLogin: loginProvider,
    currentStage: stage,
    registrationStage: registration,
    finalStage: stage,
  };
};
