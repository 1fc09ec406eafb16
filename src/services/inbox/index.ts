import { getDeviceId } from '../device/info';
import { tell } from '../outside';
import { settings } from '../settings';
import { observable } from '../state/observable';

export type InboxMessage = {
  messageId: string;
  title: string;
  subtitle: string;
  deliveryTimestamp: string;
  isRead: boolean;
  /** May carry a link into the app. */
  data?: { deeplink?: string } | string;
};
export type Inbox = { allMessages: InboxMessage[]; unreadCount: number };

let user: string | undefined;
const inbox = observable<Inbox | undefined>(undefined);

/** Nothing until the service has answered for the user. */
export const getInbox = inbox.get;
export const subscribeToInbox = inbox.subscribe;

/** Gets the user's messages anew. Without an answer the last ones stay. */
export const refreshInbox = async () => {
  const { address, appId, key } = settings.remoteVariables;
  const userId = user;
  if (!userId) return;
  const answer = await tell(address, '/inbox', {
    appId,
    clientKey: key,
    deviceId: await getDeviceId(),
    userId,
  });
  const allMessages: InboxMessage[] | undefined = answer?.messages;
  if (!allMessages || user !== userId) return;
  inbox.set({ allMessages, unreadCount: allMessages.filter(({ isRead }) => !isRead).length });
};

/** Whose messages they are. Those of somebody else go at once. */
export const setInboxUser = (userId: string | undefined) => {
  if (userId === user) return;
  user = userId;
  inbox.set(undefined);
};
