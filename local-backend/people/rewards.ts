import { daysFromNow, subscriber } from '../person';
import { rewards } from '../services/promotion';

const PORTRAIT =
  'iVBORw0KGgoAAAANSUhEUgAAABgAAAAYCAMAAADXqc3KAAAAFVBMVEX6eV3/g3FnPHw6JXz+lqCVXJX8qNJ7u3W1AAAAl0lEQVQoz5WOCRKDMAwDff//ybV8AAVmOhUJsbVWgOhvMRYzXxzeo1cPYWbBVfRSMYvKY8QsbSiRlUEoUJK2qslNNhEZID2YCSuxrqycTHRxJso2Ixv5AJ/+AEPWB4h8ikjfA8WZiJrAu3ZQVIsuE+q+E7T28bs5jcupD9dTDlSJCFH9IlbfiHDVGxmgd/0C/gDeQPQl8gGHgQZ1PAMAJAAAAABJRU5ErkJggg==';

const NAMES = [
  'Zainab',
  'Omar Khalid',
  'سارة',
  undefined,
  'Dilan',
  'Hussein',
  'Maryam',
  'Aram',
  'Noor',
  'Yusuf',
  'Lana',
  'Mustafa',
];

const referrals = () =>
  NAMES.map((firstName, index) => ({
    msisdn: String(7_709_000_001 + index),
    userid: `friend-${index}`,
    createdOn: daysFromNow(-9 * index).toISOString(),
    firstName,
    image: index % 4 === 0 ? PORTRAIT : undefined,
  }));

export const people = () => [
  subscriber(
    '7701001201',
    'Rawan Sami Fadel Jaber',
    'twelve friends joined with her code',
    rewards.of({ referrals: referrals() }),
  ),
  subscriber('7701001202', 'Karwan Azad Omar Rashid', 'a purchase wins a play of the game', {
    promotions: ['game'],
    balance: 50_000,
  }),
];
