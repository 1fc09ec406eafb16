import { useEffect, useMemo, useState } from 'react';
import { registerAttributes } from '@/services/analytics';
import type { Contact } from '@/services/device/contacts';
import { logError } from '@/services/logger';
import { AppStorage } from '@/services/storage/AppStorage';
import type { ReferralStatistics } from '../state/inviteFriends';
import { readContacts, withContacts } from './friends';

/** Who joined with the code. The records show at once, and the names of the user's contacts follow. */
export const useFriends = (statistics: ReferralStatistics | null) => {
  const [contacts, setContacts] = useState<Contact[]>([]);
  const referrals = statistics?.referredUsers;

  const shouldAsk = Boolean(statistics) && referrals?.length !== 0;
  useEffect(() => {
    if (shouldAsk) readContacts().then(setContacts, logError);
  }, [shouldAsk]);

  useEffect(() => {
    if (!referrals) return;
    AppStorage.getUserId().then(
      id => registerAttributes(id, { numberOfRefferals: referrals.length }),
      logError,
    );
  }, [referrals]);

  return useMemo(() => withContacts(referrals ?? [], contacts), [referrals, contacts]);
};
