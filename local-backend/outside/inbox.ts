import { json, text } from '../fields';
import { post, site } from '../routes';

const hoursAgo = (hours: number) => new Date(Date.now() - hours * 60 * 60 * 1000).toISOString();

/** Everybody has the same messages. One of them leads into the app. */
export const inbox = site('/outside/variables', [
  post('/inbox', json({ userId: text, deviceId: text }), ({ headers }) => ({
    messages: [
      {
        messageId: 'welcome',
        title: 'Welcome to Tazu',
        subtitle: 'Here you find what is new: offers, changes of your plan, and tips.',
        deliveryTimestamp: hoursAgo(72),
        isRead: true,
      },
      {
        messageId: 'share-credit',
        title: 'Share your credit with a friend',
        subtitle: 'A friend runs low? Send some of your balance.',
        deliveryTimestamp: hoursAgo(5),
        isRead: false,
        data: { deeplink: `http://${headers.host}/outside/product-site/sharecredit` },
      },
    ],
  })),
]);
