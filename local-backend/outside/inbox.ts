import { json, text } from '../fields';
import { trait } from '../person';
import { type Call, post, site } from '../routes';

const hoursAgo = (hours: number) => new Date(Date.now() - hours * 60 * 60 * 1000).toISOString();

/** Everybody gets the same messages. One of them leads into the app. */
const messagesFrom = (host?: string) => [
  {
    messageId: 'welcome',
    title: 'Welcome to Tazu',
    subtitle: 'Here you find what is new: offers, changes of your plan, and tips.',
    deliveryTimestamp: hoursAgo(72),
  },
  {
    messageId: 'roaming',
    title: 'Going abroad?',
    subtitle: 'A roaming add-on keeps you online on your trip. You find them among the add-ons.',
    deliveryTimestamp: hoursAgo(30),
  },
  {
    messageId: 'share-credit',
    title: 'Share your credit with a friend',
    subtitle: 'A friend runs low? Send some of your balance.',
    deliveryTimestamp: hoursAgo(5),
    data: { deeplink: `http://${host}/outside/product-site/sharecredit` },
  },
];

export const mailbox = trait(() => ({ read: new Set(['welcome']), removed: new Set<string>() }));

const user = { userId: text, deviceId: text };
const oneMessage = json({ ...user, messageId: text });

const noteAs =
  (kind: 'read' | 'removed') =>
  ({ state, body }: Call<{ userId: string; messageId: string }>) => {
    mailbox(state.customer(body.userId))[kind].add(body.messageId);
    return {};
  };

export const inbox = site('/outside/variables', [
  post('/inbox', json(user), ({ state, body, headers }) => {
    const { read, removed } = mailbox(state.customer(body.userId));
    return {
      messages: messagesFrom(headers.host)
        .filter(({ messageId }) => !removed.has(messageId))
        .map(message => ({ ...message, isRead: read.has(message.messageId) })),
    };
  }),
  post('/inbox/read', oneMessage, noteAs('read')),
  post('/inbox/remove', oneMessage, noteAs('removed')),
]);
