import { cinema } from '../addons';
import { daysFromNow, type Person, plan, subscriber } from '../person';

const filmLover: Partial<Person> = { plan: plan('4'), promotions: ['cinema'], balance: 20_000 };

export const people = () => [
  subscriber('7701000201', 'Yara Salim Nadir Hamid', 'no add-ons, and money for several', {
    balance: 50_000,
  }),
  subscriber('7701000202', 'Omar Qais Ziad Latif', 'add-ons that renew, and one that is held only once', {
    balance: 4000,
    addons: [
      { item: '600', data: { total: 2048, left: 512 } },
      { item: '630' },
      {
        item: '612',
        endsAt: daysFromNow(2.5),
        data: { total: 500, left: 320 },
        voice: { total: 15, left: 9 },
      },
    ],
  }),
  subscriber('7701000203', 'Sana Fadil Amer Jalil', 'unlimited data: no data add-ons', { plan: plan('7') }),
  subscriber('7701000204', 'Zana Rizgar Hemin Karim', 'may buy two cinema tickets', filmLover),
  subscriber(
    '7701000205',
    'Rana Majid Hazim Sabri',
    'has had both cinema tickets',
    filmLover,
    cinema.of({ bought: 2 }),
  ),
  subscriber(
    '7701000206',
    'Bilal Anas Tariq Fahmi',
    'the cinema has no coupons left',
    filmLover,
    cinema.of({ coupons: 0 }),
  ),
];
