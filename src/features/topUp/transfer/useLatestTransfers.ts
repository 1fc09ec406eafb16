import { useState } from 'react';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import {
  type Contact,
  getMatchedLatestList,
  loadContacts,
  type MatchedTransfer,
} from '@/services/device/contacts';
import { isContactsPermissionGranted } from '@/services/device/permissions';
import { dateLibrary } from '@/services/format/dates';
import { getFormattedMSISDNWithSpaceOnly } from '@/services/format/phoneNumbers';
import { logError } from '@/services/logger';
import { useLoad } from '@/ui/hooks/useRequest';
import { type PastTransfer, readLatestTransfers } from '../state/transfers';
import type { TransferMode } from './allowances';

export type LatestTransfer = MatchedTransfer;

const WITH_OFFSET = 'YYYY-MM-DDTHH:mm:ssZ';
const SCREEN_NAMES = { credit: 'Credit Transfer screen', data: 'Data Transfer screen' };

const lastFiveMonths = () => ({
  startTime: dateLibrary().subtract(5, 'month').startOf('day').format(WITH_OFFSET),
  endTime: dateLibrary().add(1, 'day').endOf('day').format(WITH_OFFSET),
});

type Options = { mode: TransferMode; msisdn: string; listLength: number };

/** To whom the subscriber has sent lately, and his contacts where the app may read them. */
export function useLatestTransfers({ mode, msisdn, listLength }: Options) {
  const [latestTransfer, setLatestTransfer] = useState<LatestTransfer[]>([]);
  const [contacts, setContacts] = useState<Contact[]>([]);

  const show = (all?: PastTransfer[] | null) => {
    const list = (all ?? [])
      .slice(0, listLength)
      .map(transfer => ({ ...transfer, targetMsisdn: String(transfer.targetMsisdn) }));
    setLatestTransfer(
      list.map(({ targetMsisdn: number, eventTime }, index) => ({
        displayName: getFormattedMSISDNWithSpaceOnly(number) ?? number,
        number,
        eventTime,
        index,
      })),
    );
    isContactsPermissionGranted(() => {
      getMatchedLatestList(list, setLatestTransfer).catch(logError);
      loadContacts(setContacts);
    });
  };

  useLoad(() => readLatestTransfers({ msisdn, ...lastFiveMonths() }), {
    onAnswer: answer => show(answer[`${mode}TransferResponse`]),
    onError: () => {
      trackEvent(strings('event_fetch_latest_transfers_attempted'), {
        status: 'failed',
        screen: SCREEN_NAMES[mode],
      });
      show();
    },
  });

  return { latestTransfer, contacts };
}
