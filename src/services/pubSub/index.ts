import { uuidv4 } from '../device/uuid';
import { SUBSCRIBER_KEY } from '../endpoints';
import { logError } from '../logger';
import { settings } from '../settings';

const connect = async () => {
  const { default: PubNub } = await import('pubnub');
  const { protocol, host, pathname } = new URL(settings.publishSubscribe);
  return new PubNub({
    subscribeKey: SUBSCRIBER_KEY,
    userId: uuidv4(),
    origin: host + pathname.replace(/\/$/, ''),
    ssl: protocol === 'https:',
    // By itself the kit gives up after some two minutes without a network.
    retryConfiguration: PubNub.LinearRetryPolicy({ delay: 10, maximumRetry: Infinity }),
  });
};

/** Calls back with every message of a channel, until the returned function is called. */
export const subscribeToChannel = (channel: string, onMessage: (message: any) => void) => {
  if (!SUBSCRIBER_KEY) return () => {};
  let isOver = false;
  const connection = connect().then(client => {
    if (isOver) return undefined;
    client.addListener({ message: event => onMessage(event.message) });
    client.subscribe({ channels: [channel] });
    return client;
  });
  connection.catch(logError);

  return () => {
    isOver = true;
    connection.then(client => client?.destroy()).catch(() => {});
  };
};
