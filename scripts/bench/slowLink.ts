import { connect, createServer, type AddressInfo, type Socket } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

const BYTES_A_MILLISECOND = 1_600_000 / 8 / 1000;
const ROUND_TRIP = 150;
const PIECE = 4096;

/** One direction of the link, which all connections share. */
const direction = () => {
  let freeAt = 0;
  const until = (time: number) => wait(Math.max(0, time - performance.now()));

  return async (from: Socket, to: Socket) => {
    let delivered: Promise<unknown> = Promise.resolve();
    try {
      for await (const data of from as AsyncIterable<Buffer>) {
        for (let at = 0; at < data.length; at += PIECE) {
          const piece = data.subarray(at, at + PIECE);
          freeAt = Math.max(freeAt, performance.now()) + piece.length / BYTES_A_MILLISECOND;
          const arrival = freeAt + ROUND_TRIP / 2;
          delivered = delivered.then(() => until(arrival)).then(() => to.write(piece));
          // Other connections get their turn, but the link never stands idle for a late timer.
          await until(freeAt - 20);
        }
      }
    } catch {
      // A page that is closed breaks its connections.
    }
    await delivered;
    to.end();
  };
};

/** A mobile link of 1.6 Mbit/s and 150 ms before a server of this machine. */
export const startSlowLink = async (serverUrl: string) => {
  const [up, down] = [direction(), direction()];
  const link = createServer(browser => {
    const server = connect(Number(new URL(serverUrl).port), 'localhost');
    for (const socket of [browser, server]) socket.setNoDelay().on('error', () => {});
    up(browser, server);
    down(server, browser);
  });
  await new Promise<void>(resolve => link.listen(0, resolve));
  const url = new URL(serverUrl);
  url.port = String((link.address() as AddressInfo).port);
  return { url: url.href, stop: () => link.close() };
};
