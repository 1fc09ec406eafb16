import type { KycRecord } from '@/features/portIn/state/kyc';
import { getKycNews, getSimSwapNews } from './bannerRules';

const kyc = (kyc2Status: string, docStatus: string, rejectionReason?: string): KycRecord => ({
  kyc2Status,
  kyc2RejectionReason: { docStatus, rejectionReason },
});

test.each<[string, KycRecord, string | undefined, string | null | undefined, string | undefined]>([
  ['accepted', { kyc1Status: 'ACCEPTED', kyc2Status: 'ACCEPTED' }, undefined, null, undefined],
  ['refused', kyc('REJECTED', 'REJECTED'), undefined, 'line_barred_pop_up_text', 'always'],
  [
    'on their way',
    kyc('INPROGRESS', 'DOCUMENT'),
    'ASSIGNED',
    'kyc_error_2_delivery_on_shedule_inprogress',
    undefined,
  ],
  ['brought', kyc('INPROGRESS', 'DOCUMENT'), 'DELIVERED', 'order_in_progress', undefined],
  ['not fetched', kyc('INPROGRESS', 'DOCUMENT'), 'CANCELLED', 'we_could_not_validate', undefined],
  ['under review', kyc('INPROGRESS', 'DOCUMENT'), undefined, 'document_under_review', undefined],
  ['unclear', kyc('', '', 'PRJ_OLD_VISA'), 'DELIVERED', 'we_could_not_validate', 'at first'],
  ['with a bad photo', kyc('', '', 'PRJ_UNCLEAR_PHOTO'), undefined, 'we_could_not_validate', 'at first'],
  ['personal, and brought', kyc('INPROGRESS', 'PERSONAL'), 'DELIVERED', 'order_in_progress', undefined],
  ['without a reason', { kyc2Status: 'REJECTED' }, undefined, undefined, undefined],
])('documents %s', (_, record, status, text, opensCheck) => {
  const news = getKycNews(record, status ? { status } : null);
  expect(news && { text: news.banner?.text ?? null, opensCheck: news.opensCheck }).toEqual(
    text === undefined ? undefined : { text, opensCheck },
  );
});

const swap = (status: string, vendorAddressId: string | null = 'a') => ({
  status,
  orderType: 'SIM_SWAP',
  vendorAddressId,
  merchantOrderId: '7',
});

test.each([
  ['not accepted yet', 'SIM_SWAP', swap('PENDING', null), { isShown: true }],
  ['on its way', 'SIM_SWAP', swap('ASSIGNED'), { isShown: true, isDeliveryInProgress: true }],
  ['cancelled', 'SIM_SWAP', swap('CANCELLED'), { isShown: false }],
  ['in use', 'ACTIVATED', swap('DELIVERED'), { isShown: false }],
  ['refused', 'KYC_FAILED_SIM_SWAP', swap('DELIVERED'), { isShown: true }],
])('a new SIM card that is %s', (_, activationStatus, deliveryDetailsDTO, news) => {
  expect(getSimSwapNews({ activationStatus, deliveryDetailsDTO, order: { orderNumber: '7' } })).toEqual(news);
});
