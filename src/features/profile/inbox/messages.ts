import { DEEPLINK_ROUTES } from '@/services/constants/app';
import { dateLibrary } from '@/services/format/dates';
import type { InboxMessage } from '@/services/inbox';
import { settings } from '@/services/settings';

/** Empty when the message has no date. */
export const deliveryTime = ({ deliveryTimestamp }: Pick<InboxMessage, 'deliveryTimestamp'>) => {
  const time = dateLibrary(deliveryTimestamp || null);
  return time.isValid() ? time.format('DD MMM YYYY | h:mm a') : '';
};

const linkOf = (data: InboxMessage['data']): unknown => {
  try {
    return (typeof data === 'string' ? JSON.parse(data) : data)?.deeplink;
  } catch {
    return undefined;
  }
};

/** The link of a message, if it is the product's web site and right after it a route of the app. */
export const checkForDeepLink = ({ data }: Pick<InboxMessage, 'data'>) => {
  const site = settings.productSite.replace(/\/$/, '');
  const link = linkOf(data);
  return Object.values(DEEPLINK_ROUTES)
    .map(route => `${site}/${route}`)
    .find(known => known === link);
};
