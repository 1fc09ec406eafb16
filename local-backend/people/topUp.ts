import { daysFromNow, plan, subscriber } from '../person';
import { transfers } from '../transfers';

const earlier = ['7701000802', '7701000803', '7701000001'].map((targetMsisdn, index) => ({
  targetMsisdn,
  eventTime: daysFromNow(-40 - index).toISOString(),
}));

export const people = () => [
  subscriber(
    '7701000801',
    'Dalia Samir Hadi Jawad',
    'has sent credit and data to friends before',
    { balance: 23_750 },
    transfers.of({ credit: [...earlier], data: [...earlier] }),
  ),
  subscriber('7701000802', 'Rami Samir Hadi Jawad', 'too little credit and data to share', {
    balance: 800,
    plan: plan('1', { left: { data: 0.03, voice: 0.5, sms: 0.5 } }),
  }),
  subscriber('7701000803', 'Lana Samir Hadi Jawad', 'a receiver on a plan of three months', {
    plan: plan('104', { ends: true, endsAt: daysFromNow(78) }),
  }),
  subscriber(
    '7701000804',
    'Zaid Samir Hadi Jawad',
    'has shared all the credit and data of this cycle',
    transfers.of({ creditSent: 50_000, dataSent: 5120 }),
  ),
  subscriber(
    '7701000805',
    'Mina Samir Hadi Jawad',
    'a line that cannot receive a transfer',
    transfers.of({ canReceive: false }),
  ),
  subscriber('7701000806', 'Firas Samir Hadi Jawad', 'unlimited data, so none can be given to him', {
    plan: plan('7'),
  }),
];
