import { newcomer, type Progress } from '../newcomers';
import type { Name } from '../person';
import { provisioning } from '../provisioning';

const waiting = (
  phoneNo: string,
  name: Name,
  shows: string,
  journeyType: Progress['journeyType'],
  ...statuses: string[]
) =>
  newcomer(
    phoneNo,
    name,
    shows,
    { stage: 'ACTIVATION_IN_PROGRESS', journeyType },
    provisioning.of({ statuses }),
  );

export const people = () => [
  waiting(
    '7701000401',
    'Sara Jamal Nuri Aziz',
    'a line that works in half a minute',
    'QELO_SIM',
    'INACTIVE',
    'ACTIVATED',
  ),
  waiting(
    '7701000402',
    'Karwan Salih Omar Ali',
    'too many SIMs, until a refresh',
    'QELO_SIM',
    'KYC_FAILED',
    'KYC_ACCEPTED_ONBOARDING',
    'ACTIVATED',
  ),
  waiting(
    '7701000403',
    'Huda Kamil Said Jasim',
    'a moved number: documents refused',
    'KIVO_MNP',
    'KYC_FAILED',
  ),
  waiting(
    '7701000404',
    'Basim Adnan Latif Musa',
    'Kivo cannot end the old line',
    'KIVO_MNP',
    'KIVO_SUBSCRIBER_DEACTIVATION_FAILED',
  ),
  waiting('7701000405', 'Shilan Aziz Karim Rashid', 'Kivo keeps the number', 'KIVO_MNP_QELO_SIM', '21||24'),
];
