import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { type KycRecord, readKycDetails } from '../state/kyc';
import { findingsOf } from './findings';

const rejected = (docStatus: string, rejectionReason?: string, more: KycRecord = {}): KycRecord => ({
  kyc2Status: 'REJECTED',
  kyc2RejectionReason: { docStatus, rejectionReason },
  ...more,
});
const until = (day: number) => ({ finalKyc1ExpectedDuration: new Date(2030, 0, day, 0, 30).toISOString() });

const OOPS = 'Oops ... something went wrong';
const BARRED = 'Your line is barred';
const REDELIVER = 'We need to schedule a new delivery to complete your registration';

test.each([
  [
    rejected('REJECTED', 'PRJ_BLACK_LIST', until(9)),
    { view: 'barred', title: BARRED, message: 'Please contact care to resolve issue', lastDay: undefined },
  ],
  [
    rejected('DOCUMENT', 'PRJ_OLD_VISA', until(5)),
    { view: 'documents', title: OOPS, message: REDELIVER, lastDay: '05 Jan 2030' },
  ],
  [
    rejected('DOCUMENT', 'PRJ_OLD_VISA', until(4)),
    { view: 'documents', title: BARRED, isBarred: true, lastDay: undefined },
  ],
  [rejected('DOCUMENT'), { view: 'documents', title: OOPS, message: '', lastDay: undefined }],
  [
    rejected('DOCUMENT', 'PRJ_OLD_VISA', { docStatus: 'ACCEPTED' }),
    { view: 'documents', title: 'Your files are submitted', isUnderReview: true },
  ],
  [
    rejected('DOCUMENT', 'PRJ_BLACK_LIST', { docStatus: 'INPROGRESS' }),
    { view: 'documents', title: 'Your files are submitted', isUnderReview: true },
  ],
  // The courier who was to fetch them has been called off.
  [
    rejected('DOCUMENT', undefined, { kyc2Status: 'INPROGRESS' }),
    { view: 'documents', items: ['documents'] },
  ],
  [rejected('PERSONAL', 'PRJ_FAKED_VISA'), { items: ['documents'] }],
  [rejected('PERSONAL', 'PRJ_Others'), { items: ['finger', 'sign', 'photo'], message: REDELIVER }],
  [
    rejected('PERSONAL', 'PRJ_Without_signature', { kyc2Status: 'INPROGRESS' }),
    { items: ['sign'], message: expect.stringContaining('your signature') },
  ],
  [
    { ...until(4), kyc2RejectionReason: {} },
    { view: 'barred', title: BARRED, message: expect.stringContaining('contact our care team') },
  ],
  [{ kyc2RejectionReason: { rejectionReason: 'PRJ_UNCLEAR_PHOTO' } }, { view: 'personal', items: ['photo'] }],
  [rejected('PERSONAL', 'PRJ_UNDER_LEGAL_AGE'), { view: 'personal', items: [] }],
])('what is found in %j', (record, found) => {
  jest.useFakeTimers({ now: new Date(2030, 0, 5, 23, 30) });
  expect(findingsOf(record)).toMatchObject(found);
  jest.useRealTimers();
});

test.each([true, false])('a failed call leaves the lock of the line at %s', async disableControls => {
  const store = startStore({ ...signedIn, kycReducer: { disableControls } });
  servers.gateway = () => [500];
  await readKycDetails({ userId: 'subscriber' });
  expect(store.getState().kycReducer).toMatchObject({
    disableControls,
    kycResponse: {},
    isKYCDataLoading: false,
  });
});
