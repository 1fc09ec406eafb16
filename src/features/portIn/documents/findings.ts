import { strings, textOfCode } from '@/i18n/locale';
import {
  KYCError1Enum,
  KYCError2Enum,
  KYCError2EnumAll,
  KYCError2EnumFinger,
  KYCError2EnumPhoto,
  KYCError2EnumSingature,
} from '@/services/constants/resultCodes';
import { dateLibrary } from '@/services/format/dates';
import { isLineBarred } from '@/services/format/records';
import type { KycRecord } from '../state/kyc';

export type Item = 'documents' | 'finger' | 'sign' | 'photo';

export type Findings = {
  view: 'barred' | 'documents' | 'personal';
  /** What the courier must capture again. */
  items: Item[];
  title: string;
  message: string;
  isBarred: boolean;
  isUnderReview: boolean;
  /** The day to warn of, while it lies ahead. */
  lastDay?: string;
};

const PERSONAL_ITEMS: [Item, codes: object][] = [
  ['finger', KYCError2EnumFinger],
  ['sign', KYCError2EnumSingature],
  ['photo', KYCError2EnumPhoto],
];

// The record's own `docStatus` tells of new documents, that of the reason what was rejected.
const viewOf = (kyc: KycRecord, reason: string) => {
  const { kyc2Status, kyc2RejectionReason } = kyc;
  const rejected = kyc2RejectionReason?.docStatus;
  const isRejected = kyc2Status === 'REJECTED';
  const isOpen = isRejected || kyc2Status === 'INPROGRESS';
  if (isRejected && rejected === 'REJECTED') return 'barred';
  if ((isOpen && rejected === 'DOCUMENT') || Object.hasOwn(KYCError1Enum, reason)) return 'documents';
  if ((isOpen && rejected === 'PERSONAL') || Object.hasOwn(KYCError2Enum, reason)) return 'personal';
  return isLineBarred(kyc) ? 'barred' : undefined;
};

const itemsOf = (view: Findings['view'], reason: string): Item[] => {
  if (view !== 'personal') return view === 'documents' ? ['documents'] : [];
  const isAll = Object.hasOwn(KYCError2EnumAll, reason);
  return PERSONAL_ITEMS.filter(([, codes]) => isAll || Object.hasOwn(codes, reason)).map(([item]) => item);
};

const messageOf = (reason: string) =>
  Object.hasOwn(KYCError2EnumAll, reason) || Object.hasOwn(KYCError1Enum, reason)
    ? strings('prj_other_message')
    : reason && textOfCode(reason);

/** What the identity check has to say. Nothing for a record that asks nothing of the subscriber. */
export const findingsOf = (kyc: KycRecord): Findings | undefined => {
  const reason = kyc.kyc2RejectionReason?.rejectionReason ?? '';
  const view = viewOf(kyc, reason);
  if (!view) return undefined;

  const lastDay = dateLibrary(kyc.finalKyc1ExpectedDuration || null);
  const isBarred = view === 'barred' || lastDay.isBefore(dateLibrary(), 'day');
  const isUnderReview =
    kyc.kyc2Status === 'REJECTED' && ['INPROGRESS', 'ACCEPTED'].includes(kyc.docStatus ?? '');
  const found = { view, items: itemsOf(view, reason), isBarred, isUnderReview } as const;

  if (isUnderReview) {
    return {
      ...found,
      title: strings('file_submitted_text'),
      message: strings('file_submitted_text_description'),
    };
  }
  return {
    ...found,
    title: strings(isBarred ? 'line_barred_text' : 'oops_something_wrong_text'),
    // An overdue check has no reason.
    message: messageOf(reason) || (view === 'barred' ? strings('profile_check_care_msg') : ''),
    lastDay: !isBarred && lastDay.isValid() ? lastDay.format('DD MMM YYYY') : undefined,
  };
};
