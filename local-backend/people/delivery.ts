import { withDelivery } from '../deliveries';
import { newcomer } from '../newcomers';
import { subscriber } from '../person';
import { postal } from '../services/userAddress';

export const people = () => [
  newcomer('7701000750', 'Tara Sami Walid Hasan', 'has yet to choose between delivery and pickup', {
    stage: 'SELECT_DELIVERY_TYPE',
  }),
  subscriber(
    '7701000751',
    'Karwan Bakir Omar Said',
    'an unclear photo: the courier must come again',
    {
      kyc: {
        requestId: '4751',
        kyc1Status: 'ACCEPTED',
        kyc2Status: 'REJECTED',
        kyc2RejectionReason: { docStatus: 'PERSONAL', rejectionReason: 'PRJ_UNCLEAR_PHOTO' },
      },
    },
    withDelivery({ status: 'DELIVERED' }, ' # JOIN_QELO # 4751'),
  ),
  subscriber(
    '7701000752',
    'Hala Munir Fadhil Zaki',
    'a postal address, where a new SIM would go',
    postal.of({
      address: {
        apartment: '12',
        building: 'Rose Court',
        street: 'Al Kindi Street',
        province: 'Mansour',
        city: 'Baghdad',
        zip: '10013',
        country: 'Iraq',
        latitude: '33.3118',
        longitude: '44.3628',
      },
    }),
  ),
];
