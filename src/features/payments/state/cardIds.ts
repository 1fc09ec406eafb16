import { uuidv4 } from '@/services/device/uuid';
import { environment } from '@/services/environment';
import type { OrderReference } from './cardRecords';

// All environments share the gateway's merchant, so their ids must not meet.
const PREFIXES: Record<string, string | undefined> = { DEV: 'D-', QA: 'Q-', UAT: 'U-', PROD: 'P-' };

export const getOrderIdAsPerEnv = (orderId: string | number): OrderReference => {
  const prefix = PREFIXES[environment()];
  const number = parseInt(String(orderId), 10);
  return prefix ? prefix + number : number;
};

export const newTransactionId = () => (PREFIXES[environment()] ?? '') + uuidv4();

export const withFourDecimals = (amount: number | string) => Number(amount).toFixed(4);

/** What every charge of a card says. Each has a transaction id of its own. */
export const newCharge = (orderId: string | number) =>
  ({
    transactionId: newTransactionId(),
    orderId: getOrderIdAsPerEnv(orderId),
    orderCurrency: 'IQD',
    orderDescription: 'Credit Card Payment via app',
  }) as const;
