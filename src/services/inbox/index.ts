import { getDeviceId } from '../device/info';
import { logError } from '../logger';
import { tell } from '../outside';
import { settings } from '../settings';
import { observable } from '../state/observable';

export type InboxMessage = {
  messageId: string;
  title: string;
  subtitle: string;
  deliveryTimestamp?: string | null;
  isRead: boolean;
  /** May carry a link into the app. */
  data?: { deeplink?: string } | string | null;
};
type Inbox = { allMessages: InboxMessage[]; unreadCount: number };

let user: string | undefined;
const inbox = observable<Inbox | undefined>(undefined);

/** The user's messages; nothing until the service has answered. */
export const getInbox = inbox.get;
export const subscribeToInbox = inbox.subscribe;

const ask = async (path: string, userId: string, more?: object) => {
  const { address, appId, key } = settings.remoteVariables;
  return tell(address, path, { appId, clientKey: key, deviceId: await getDeviceId(), userId, ...more });
};

const show = (allMessages: InboxMessage[]) =>
  inbox.set({ allMessages, unreadCount: allMessages.filter(({ isRead }) => !isRead).length });

/** Gets the user's messages anew. Without an answer the last ones stay. */
export const refreshInbox = async () => {
  const userId = user;
  if (!userId) return;
  const allMessages: InboxMessage[] | undefined = (await ask('/inbox', userId))?.messages;
  if (allMessages && user === userId) show(allMessages);
};

/** A change shows at once, and is taken back if no answer comes. What the service says afterwards holds. */
const change = async (
  path: string,
  messageId: string,
  changed: (message: InboxMessage) => InboxMessage[],
) => {
  const userId = user;
  if (!userId) return;
  const held = inbox.get()?.allMessages;
  if (held) show(held.flatMap(message => (message.messageId === messageId ? changed(message) : message)));
  const answer = await ask(path, userId, { messageId });
  if (!answer && held && user === userId) show(held);
  await refreshInbox();
};

export const markMessageRead = (messageId: string) =>
  change('/inbox/read', messageId, message => [{ ...message, isRead: true }]).catch(logError);

/** Tells whether the message has gone. */
export const removeMessage = async (messageId: string) => {
  await change('/inbox/remove', messageId, () => []).catch(logError);
  return !inbox.get()?.allMessages.some(message => message.messageId === messageId);
};

/** Whose messages they are. Those of somebody else go at once. */
export const setInboxUser = (userId: string | undefined) => {
  if (userId === user) return;
  user = userId;
  inbox.set(undefined);
};
