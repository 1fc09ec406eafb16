import { cartLine } from '../carts';
import { withDelivery } from '../deliveries';
import { verification } from '../kivo';
import { newcomer, type Progress } from '../newcomers';
import { daysFromNow, subscriber, type Difference, type Name } from '../person';

const registered = (
  number: string,
  name: Name,
  shows: string,
  stage: Progress['stage'],
  ...more: Difference[]
) =>
  newcomer(
    number,
    name,
    `a Kivo number: ${shows}`,
    { stage, journeyType: 'KIVO_MNP', plan: '1', lines: [cartLine('SIM', 'SIM', 0, { eSIM: 'false' })] },
    ...more,
  );

const applicant = (number: string, name: Name, shows: string, check: Parameters<typeof verification.of>[0]) =>
  registered(number, name, `the details are ${shows}`, 'CHECKOUT', verification.of(check));

type Rejection = {
  docStatus?: string;
  reason: string;
  daysLeft?: number;
  retries?: number;
  newDocuments?: string;
};

const rejected = (number: string, name: Name, shows: string, rejection: Rejection) => {
  const { docStatus = 'PERSONAL', reason, daysLeft = 5, retries = 0, newDocuments } = rejection;
  const requestId = number.slice(-4);
  const kyc = {
    requestId,
    kyc1Status: 'ACCEPTED',
    kyc2Status: 'REJECTED',
    kyc2RejectionReason: { docStatus, rejectionReason: reason },
    docStatus: newDocuments,
    finalKyc1ExpectedDuration: daysFromNow(daysLeft).toISOString(),
  };
  const delivered = withDelivery(
    { status: 'DELIVERED', numberOfRetries: retries },
    ` # JOIN_QELO # ${requestId}`,
  );
  return subscriber(number, name, `identity check: ${shows}`, { kyc }, delivered);
};

const documents = { docStatus: 'DOCUMENT', reason: 'PRJ_UNCLEAR_DOCUMENT' };

export const people = () => [
  registered('7701000901', 'Nadia Faris Hamid Saleh', 'registered, not yet ordered', 'SELECT_DELIVERY_TYPE'),
  registered(
    '7701000902',
    'Omar Faris Hamid Saleh',
    'the same with a social account',
    'SELECT_DELIVERY_TYPE',
    {
      loginProvider: 'google',
      password: '',
    },
  ),
  registered('7701000903', 'Salma Faris Hamid Saleh', 'paid for', 'ORDER_TRACKING'),

  applicant('7701000910', 'Ayad Nabil Sami Daoud', 'accepted at once', {}),
  applicant('7701000911', 'Bana Nabil Sami Daoud', 'accepted after a minute', {
    statuses: ['INPROGRESS', 'INPROGRESS', 'ACCEPTED'],
  }),
  applicant('7701000912', 'Dara Nabil Sami Daoud', 'never decided', { statuses: ['INPROGRESS'] }),
  applicant('7701000913', 'Fadi Nabil Sami Daoud', 'rejected until corrected', { statuses: ['REJECTED'] }),
  applicant('7701000914', 'Hana Nabil Sami Daoud', 'rejected, and again once corrected', {
    statuses: ['REJECTED'],
    afterCorrection: ['REJECTED'],
  }),
  applicant('7701000915', 'Isra Nabil Sami Daoud', 'rejected for good', { statuses: ['REJECTED'], count: 2 }),

  rejected('7701000920', 'Jamal Rafid Adel Nouri', 'unclear documents', documents),
  rejected('7701000921', 'Kawa Rafid Adel Nouri', 'the same, after the last day', {
    ...documents,
    daysLeft: -2,
  }),
  rejected('7701000922', 'Lara Rafid Adel Nouri', 'new documents under review', {
    ...documents,
    newDocuments: 'INPROGRESS',
  }),
  rejected('7701000923', 'Maha Rafid Adel Nouri', 'no fingerprint', { reason: 'PRJ_WITHOUT_FINGERPRINT' }),
  rejected('7701000924', 'Nabaz Rafid Adel Nouri', 'no signature', { reason: 'PRJ_Without_signature' }),
  rejected('7701000925', 'Ola Rafid Adel Nouri', "somebody else's photo", { reason: 'PRJ_UNMATCHED_PHOTO' }),
  rejected('7701000926', 'Qais Rafid Adel Nouri', 'all three, and no delivery left', {
    reason: 'PRJ_Others',
    retries: 2,
  }),
];
