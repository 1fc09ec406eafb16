// The client of the card gateway. Its protocol is the local backend's: a live gateway needs its own, in this file.
import { DEV, environment } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { observable } from '@/services/state/observable';

type CardInSession = {
  nameOnCard: string;
  cardNumber: string;
  securityCode: string;
  month: string;
  year: string;
  sessionId: string;
  apiVersion: string;
};

type SecurePage = { title: string; html: string; end: (errorCode?: string) => void };

const TIMEOUT = 30_000;

let merchant: { merchantId: string; isLive: boolean; address: string } | undefined;

/** The page that `SecurePageModal` is to show. */
export const securePage = observable<SecurePage | null>(null);

export const SwitchSDK = {
  initSDK(merchantId: string, isLive: boolean, address: string) {
    merchant = { merchantId, isLive, address };
  },

  /** The card goes straight to the gateway, past our own client with its token, its repeats and its log. */
  async updateCardDetails({ sessionId, ...card }: CardInSession) {
    if (!merchant) throw new Error('The card gateway knows no merchant yet.');
    const { address, ...seller } = merchant;
    if (environment() !== DEV && !address.startsWith('https://'))
      throw new Error('Cards travel by https only.');

    const sending = new AbortController();
    const timer = setTimeout(() => sending.abort(), TIMEOUT);
    try {
      const answer = await fetch(`${address.replace(/\/$/, '')}/sessions/${encodeText(sessionId)}/card`, {
        method: 'PUT',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ ...seller, ...card }),
        redirect: 'error',
        signal: sending.signal,
      });
      if (!answer.ok || (await answer.json()).status !== 'UPDATED')
        throw new Error('The gateway refused the card.');
    } finally {
      clearTimeout(timer);
    }
  },

  /** Fails with a `code` unless the holder passes. */
  open3dSecureWebView: (title: string, html: string) =>
    new Promise<void>((resolve, reject) => {
      const page: SecurePage = {
        title,
        html,
        end: code => {
          if (securePage.get() === page) securePage.set(null);
          if (code) reject(Object.assign(new Error('The card holder was not verified.'), { code }));
          else resolve();
        },
      };
      securePage.set(page);
    }),
};
