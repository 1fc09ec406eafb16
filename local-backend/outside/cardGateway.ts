// The card gateway, which alone sees a security code, and the page of the cards' bank.
import { randomUUID } from 'node:crypto';
import { answer, refuse } from '../answers';
import { CODE } from '../codes';
import { anyText, form, json, oneOf, text } from '../fields';
import { hints } from '../hints';
import { post, put, site } from '../routes';
import { memory, type State } from '../state';
import { lastPage } from './lastPage';
import { plainPage } from './plainPage';

export const CARDS = {
  visa: '4111111111111111',
  mastercard: '5555555555554444',
  withoutPage: '4000000000000010',
  refused: '4000000000000028',
  declined: '4000000000000036',
};

export const cardHints = hints('Cards (any name, any expiry to come, any three digits)', [
  [CARDS.visa, 'passes, like every number that does not stand here'],
  [CARDS.mastercard, 'passes, a Mastercard'],
  [CARDS.withoutPage, 'needs no page of its bank: good for top-ups only'],
  [CARDS.refused, 'the gateway refuses it'],
  [CARDS.declined, 'the bank declines the payment'],
]);

export type Card = { nameOnCard: string; cardNumber: string; month: string; year: string };

type Session = { card?: Card; enrollment?: { transactionId: string; order: string; isPassed: boolean } };

const MERCHANT = 'TAZU-LOCAL';
const API_VERSION = '1';
const ADDRESS = '/outside/card-gateway';

const sessions = memory(() => new Map<string, Session>());

export const openCardSession = (state: State, host = '') => {
  const sessionId = randomUUID();
  sessions(state).set(sessionId, {});
  return {
    sessionId,
    merchantId: MERCHANT,
    apiVersion: API_VERSION,
    gatewayBaseUrl: `http://${host}${ADDRESS}`,
  };
};

export const cardSession = (state: State, id: string) =>
  sessions(state).get(id) ?? refuse(404, 'no such session');

export const issuerPage = (sessionId: string, amount: number, action: string) =>
  plainPage(
    'Bank of the Two Rivers',
    `<form method="post" action="${encodeURI(action)}">
       <p>Tazu asks for ${amount.toLocaleString('en')} IQD.</p>
       <input type="hidden" name="session" value="${sessionId}">
       <label>Code from our text message (${CODE})<input name="code" inputmode="numeric"></label>
       <button class="button">Confirm</button>
     </form>`,
  );

const digits = (count: number) => (value: unknown, name: string) =>
  new RegExp(`^\\d{${count}}$`).test(text(value, name))
    ? String(value)
    : refuse(400, `${name}: ${count} digits wanted`);

const typedCard = json({
  merchantId: oneOf(MERCHANT),
  apiVersion: oneOf(API_VERSION),
  nameOnCard: text,
  cardNumber: digits(16),
  securityCode: digits(3),
  month: digits(2),
  year: digits(2),
});

export const cardGateway = site(ADDRESS, [
  put('/sessions/{0}/card', typedCard, ({ state, params: [id], headers, body }) => {
    if (headers.authorization) refuse(400, "the operator's token is not for the gateway");
    const { nameOnCard, cardNumber, month, year } = body;
    if (cardNumber === CARDS.refused) return answer(422, { status: 'REFUSED' });
    Object.assign(cardSession(state, id), {
      card: { nameOnCard, cardNumber, month, year },
      enrollment: undefined,
    });
    return { status: 'UPDATED' };
  }),
]);

/** The bank's page posts here, without a token. */
export const issuerReturn = site('/gateway/paymentmanagement/1.0', [
  post(
    '/payment-management/payment/process3DSEnrollment/{0}',
    form({ session: text, code: anyText }),
    ({ state, params: [order], body }) => {
      const { enrollment } = cardSession(state, body.session);
      if (enrollment?.order !== order) return refuse(400, `${order} was not enrolled`);
      enrollment.isPassed = body.code === CODE;
      const result = {
        response: { gatewayRecommendation: enrollment.isPassed ? 'PROCEED' : 'DO_NOT_PROCEED' },
      };
      return lastPage('', `gatewaysdk://3dsecure?acsResult=${encodeURIComponent(JSON.stringify(result))}`);
    },
  ),
]);
