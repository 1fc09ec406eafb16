import { avatarPicture } from '../avatars';
import { daysFromNow, type Member, plan, subscriber } from '../person';
import { exchanged } from '../services/exchange';
import { livingAt } from '../services/userAddress';

const nearlyOver = (left: { data: number; voice: number }) => ({
  plan: plan('2', { boughtAt: daysFromNow(-27), endsAt: daysFromNow(3), left: { ...left, sms: 0.5 } }),
});

const members = (): Member[] => [
  { msisdn: '7701001101', name: 'Shirin%20Kamal', status: 'ACTIVE', avatarId: '2' },
  { msisdn: '7701001102', name: encodeURIComponent('ياسر كمال'), status: 'ACTIVE', avatarId: '5' },
  { msisdn: '7701001103', name: 'Maha%20Kamal', status: 'INACTIVE' },
  {
    msisdn: '7701001104',
    name: '100% Tariq',
    status: 'ACTIVE',
    image: avatarPicture('3').toString('base64'),
  },
  {
    msisdn: '7701001107',
    name: 'Abd%20al-Rahman%20Nabil%20Faris%20Kamal%20al-Baghdadi%20al-Karkhi',
    status: 'ACTIVE',
  },
];

export const people = () => [
  subscriber(
    '7701001101',
    'Shirin Nabil Faris Kamal',
    'low on data, with minutes to exchange',
    nearlyOver({ data: 0.02, voice: 0.8 }),
  ),
  subscriber(
    '7701001102',
    'Yasir Nabil Faris Kamal',
    'low on minutes, with data to exchange',
    nearlyOver({ data: 0.6, voice: 0.02 }),
  ),
  subscriber(
    '7701001103',
    'Maha Nabil Faris Kamal',
    'has exchanged all the data that this period allows',
    nearlyOver({ data: 0.4, voice: 0.5 }),
    exchanged.of({ data: 5, voice: 220 }),
  ),
  subscriber(
    '7701001104',
    'Tariq Nabil Faris Kamal',
    'every exchange is refused',
    nearlyOver({ data: 0.02, voice: 0.5 }),
    exchanged.of({ isRefused: true }),
  ),
  subscriber('7701001105', 'Huda Nabil Faris Kamal', 'a full group of friends, and one token', {
    friends: { active: true, availableTokens: 1, members: members() },
  }),
  subscriber('7701001106', 'Basim Nabil Faris Kamal', 'two friends, and no token left', {
    friends: { active: true, availableTokens: 0, members: members().slice(0, 2) },
  }),
  subscriber(
    '7701001107',
    'Rahman Nabil Faris Kamal',
    'too little money for a SIM swap',
    { balance: 1200.5 },
    livingAt('Cedar House', '3'),
  ),
];
