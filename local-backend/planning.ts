import { type Plan, trait } from './person';

/** What a subscriber has settled about the plan. */
export const planning = trait(() => ({
  /** The combination that waits for the next month. */
  nextMonth: '',
  usesSavedCard: false,
  /** Per cent off a plan that is bought now. */
  discount: 0 as 0 | 20 | 25 | 35 | 50 | 100,
}));

/** When the running month ends: a plan of three months is renewed month by month. */
export const expiryOf = ({ boughtAt, endsAt }: Plan) => {
  const month = 30 * 24 * 60 * 60 * 1000;
  const begun = Math.floor((Date.now() - boughtAt.getTime()) / month) + 1;
  return new Date(Math.min(endsAt.getTime(), boughtAt.getTime() + begun * month)).toISOString();
};

/** The answer to an order. A refusal has status 200 too. */
export const verdict = (item: string | number, isDone: boolean) => ({
  status: { [item]: isDone ? 'SUCCESS' : 'FAIL' },
});
