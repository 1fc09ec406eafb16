import { KYC_JOURNEY, withDelivery } from '../deliveries';
import { newcomer } from '../newcomers';
import { atStep } from '../orderWalk';
import { subscriber } from '../person';
import { livingAt } from '../services/userAddress';

const paid = { stage: 'PAYMENT_ACKNOWLEDGE' } as const;

export const people = () => [
  newcomer('7701000701', 'Yusuf Nabil Hamid Saleh', 'a paid order that waits for a courier', paid),
  newcomer(
    '7701000702',
    'Shilan Aso Kamal Rashid',
    'a delivery that has failed once',
    paid,
    atStep('FAILED'),
  ),
  newcomer(
    '7701000703',
    'Bilal Faris Nouri Hamza',
    'and one that has failed twice',
    paid,
    atStep('FAILED'),
    atStep('FAILED'),
  ),
  newcomer(
    '7701000704',
    'Noor Laith Qasim Adnan',
    'a SIM that waits in a store',
    { ...paid, deliveryType: 'STORE_PICKUP' },
    atStep('CONFIRMED'),
  ),
  subscriber(
    '7701000705',
    'Dilan Sardar Jamal Nuri',
    'the courier is booked to check the documents again',
    {
      kyc: {
        requestId: '4705',
        kyc1Status: 'ACCEPTED',
        kyc2Status: 'INPROGRESS',
        kyc2RejectionReason: { docStatus: 'PERSONAL', rejectionReason: 'PRJ_UNCLEAR_PHOTO' },
      },
    },
    withDelivery({ orderType: 'KYC' }, ` # ${KYC_JOURNEY} # 4705`),
    atStep('PENDING'),
  ),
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
    withDelivery({}, ' # JOIN_QELO # 000752'),
    atStep('ACTIVATION'),
    livingAt('Rose Court', '12'),
  ),
];
