import { isDeliveryUnderWay } from '@/features/delivery/state/records';
import { isSimSwapDeliverySchedulingInProgress } from '@/features/lineServices/state/simSwap';
import type { KycRecord } from '@/features/portIn/state/kyc';
import type { UserProfile } from '@/features/profile/state/profile';
import type { TextKey } from '@/i18n/texts/types';
import { SIM_SWAP_ORDER_TYPE } from '@/services/constants/products';
import { KYCError1Enum, KYCError2Enum } from '@/services/constants/resultCodes';
import { isLineBarred } from '@/services/format/records';

type Delivery = UserProfile['deliveryDetailsDTO'];

export type Banner = { title: TextKey; text: TextKey };

const courierComes: Banner = {
  title: 'in_progress_text',
  text: 'kyc_error_2_delivery_on_shedule_inprogress',
};
const orderInProgress: Banner = { title: 'in_progress_text', text: 'order_in_progress' };
const underReview: Banner = { title: 'in_progress_text', text: 'document_under_review' };
export const lineBarred: Banner = { title: 'action_needed_text', text: 'line_barred_pop_up_text' };
const notValidated: Banner = { title: 'action_needed_text', text: 'we_could_not_validate' };

/** What the identity checks have to tell. */
type KycNews = {
  banner: Banner | null;
  /** Leads the subscriber to the document check: each time, or only when the banner was not there yet. */
  opensCheck?: 'always' | 'at first';
};

const isOneOf = (codes: object, code?: string) => Boolean(code && Object.hasOwn(codes, code));

/** The news of the identity checks; nothing when the last news stands. The check of a new SIM has its own banner. */
export const getKycNews = (kyc: KycRecord, delivery: Delivery): KycNews | undefined => {
  const { kyc1Status, kyc2Status, kyc2RejectionReason } = kyc;
  if (kyc1Status === 'ACCEPTED' && kyc2Status === 'ACCEPTED') return { banner: null };
  // A line may be barred without a rejection: its first check is overdue.
  const barred = isLineBarred(kyc) ? { banner: lineBarred } : undefined;
  if (!kyc2RejectionReason) return barred;

  const { docStatus, rejectionReason } = kyc2RejectionReason;
  const isRejected = kyc2Status === 'REJECTED';
  const isInProgress = kyc2Status === 'INPROGRESS';
  const isDelivered = delivery?.status === 'DELIVERED';

  if (isRejected && docStatus === 'REJECTED') return { banner: lineBarred, opensCheck: 'always' };

  if (isInProgress && docStatus === 'DOCUMENT') {
    if (isDeliveryUnderWay(delivery)) return { banner: courierComes };
    if (isDelivered) return { banner: orderInProgress };
    return { banner: delivery?.status === 'CANCELLED' ? notValidated : underReview };
  }

  if ((isRejected && docStatus === 'DOCUMENT') || isOneOf(KYCError1Enum, rejectionReason)) {
    return { banner: notValidated, opensCheck: 'at first' };
  }

  const isPersonal = (isRejected || isInProgress) && docStatus === 'PERSONAL';
  if (isPersonal || isOneOf(KYCError2Enum, rejectionReason)) {
    if (isDeliveryUnderWay(delivery)) return { banner: courierComes };
    if (isInProgress && isDelivered) return { banner: orderInProgress };
    return { banner: notValidated, opensCheck: 'at first' };
  }
  return barred;
};

/** Where the change of the SIM card stands. Nothing: what was shown stays. */
export const getSimSwapNews = (profile: UserProfile) => {
  const { deliveryDetailsDTO: delivery, activationStatus } = profile;
  const isForSimSwap = delivery?.orderType === SIM_SWAP_ORDER_TYPE;
  const isOpen = activationStatus !== 'KYC_FAILED_SIM_SWAP' && activationStatus !== 'ACTIVATED';

  if (isSimSwapDeliverySchedulingInProgress(delivery, { profile })) return { isShown: true };
  if (isForSimSwap && isOpen) {
    if (isDeliveryUnderWay(delivery) || delivery?.status === 'DELIVERED') {
      return { isShown: true, isDeliveryInProgress: true };
    }
    if (delivery?.status === 'CANCELLED') return { isShown: false };
  }
  if (activationStatus === 'ACTIVATED') return { isShown: false };
  if (activationStatus === 'KYC_FAILED_SIM_SWAP' && isForSimSwap) return { isShown: true };
  return undefined;
};
