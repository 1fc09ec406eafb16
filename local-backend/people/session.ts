import { newcomer } from '../newcomers';

export const people = () => [
  newcomer('7701001401', 'Dalia Sami Nazar Taha', 'an order that was left at the checkout', {
    stage: 'CHECKOUT',
  }),
];
