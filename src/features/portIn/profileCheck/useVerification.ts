import { useRef, useState } from 'react';
import { KycStatus } from '@/features/newLine/state/enumerations';
import { isConnected } from '@/services/device/network';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnChange, useOnMount, usePolling } from '@/ui/hooks/timing';
import { clearKYCState, type KycRecord, readKycDetails } from '../state/kyc';

const PAUSE = 30_000;
const LONG_PAUSE = 120_000;
const ANSWERS_UNTIL_OVERDUE = 10;

type ProfileVerdict = 'accepted' | 'correctable' | 'final';

/** Kivo allows a correction after every second check. Nothing while it has not decided. */
const verdictOf = (record?: KycRecord | null): ProfileVerdict | undefined => {
  const status = record?.personalDetailsVerificationStatus;
  if (status === KycStatus.ACCEPTED) return 'accepted';
  if (status === KycStatus.REJECTED) return (record?.mnpVerificationCount ?? 0) % 2 ? 'correctable' : 'final';
  return undefined;
};

const callKYCStatus = async () => {
  if (!(await isConnected())) return undefined;
  const outcome = await readKycDetails({ userId: (await AppStorage.getUserId()) ?? '' });
  return outcome.is === 'answer' ? outcome.answer.response : undefined;
};

/** Asks until Kivo has compared the personal details with its own. A call that fails counts as "not yet". */
export function useVerification(onAccepted: () => void) {
  const { kycResponse } = useSlice('kycReducer');
  const [verdict, setVerdict] = useState<ProfileVerdict>();
  const [isOverdue, setIsOverdue] = useState(false);
  const pendingAnswers = useRef(0);
  // An acceptance counts once: what follows it may be a payment.
  const isAccepted = useRef(false);

  // The record may also come with a profile, or be there already.
  const takeRecord = () => {
    if (!kycResponse || isAccepted.current) return;
    const found = verdictOf(kycResponse);
    if (found) setVerdict(found);
    isAccepted.current = found === 'accepted';
    if (isAccepted.current) onAccepted();
    dispatchAction(clearKYCState());
  };
  useOnMount(takeRecord);
  useOnChange(kycResponse, takeRecord);

  const ask = async () => {
    if (verdictOf(await callKYCStatus())) return;
    pendingAnswers.current += 1;
    setIsOverdue(pendingAnswers.current >= ANSWERS_UNTIL_OVERDUE);
  };
  usePolling(ask, isOverdue ? LONG_PAUSE : PAUSE, !verdict);

  return { verdict, isOverdue };
}
