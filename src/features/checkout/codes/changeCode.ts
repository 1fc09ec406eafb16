import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { PROMOTIONS_CATEGORY } from '@/services/constants/products';
import { type HttpFailure, isRefusal } from '@/services/gateway/failure';
import { dispatchAction, getState } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { refreshSummary } from '../review/loadSummary';
import { codeKinds } from '../shared/codeKinds';
import type { Cart } from '../state/cart';
import { type PromotionValidation, validateCode } from '../state/codeValidation';
import {
  actionUpdatePromotionCartClear,
  type CodeKind,
  updatePromotionCart,
  withCode,
} from '../state/promotionCart';

const isUsable = ({ eligible, couponDetails }: PromotionValidation, kind: CodeKind) =>
  eligible === true && (couponDetails?.type?.name === PROMOTIONS_CATEGORY.REFERRAL) === (kind === 'referral');

/** The summary is read again after a failure too: the change may have been made, and only its answer lost. */
const afterUpdate = async (kind: CodeKind, code: string, isDone: boolean) => {
  const { event, eventField } = codeKinds[kind];
  trackEvent(strings(event), { status: isDone ? 'success' : 'failure', [eventField]: code });
  dispatchAction(actionUpdatePromotionCartClear());
  await refreshSummary();
};

type Change = { cart: Cart; kind: CodeKind; code: string };

/** "refused" is the cart service's no to a code that was found valid. After "failure" nothing is known of the code. */
type CodeFailure = 'invalid' | 'refused' | 'otherExpired' | 'failure';

async function check({ kind, code }: Change): Promise<Outcome<never, CodeFailure> | undefined> {
  const validation = await validateCode({ userId: (await AppStorage.getUserId()) ?? '', appliedCode: code });
  if (validation.is === 'void') return validation;
  if (validation.is === 'answer') return isUsable(validation.answer, kind) ? undefined : failed('invalid');
  return failed(isRefusal((validation.error as HttpFailure | undefined)?.response) ? 'invalid' : 'failure');
}

const isOnCart = ({ kind, code }: Change) => {
  const { response, error } = getState().checkoutSummaryReducer;
  return !error && !!response?.cartDTO && (response.cartDTO[codeKinds[kind].field] ?? '') === code;
};

/** Puts a code on the cart, or takes it off for the empty text. */
export async function changeCode(change: Change): Promise<Outcome<unknown, CodeFailure>> {
  const { cart, kind, code } = change;
  const stopped = code && (await check(change));
  if (stopped) return stopped;

  const update = await updatePromotionCart(withCode(cart, kind, code));
  if (update.is === 'void') return update;
  await afterUpdate(kind, code, update.is === 'answer');
  if (update.is === 'answer' || isOnCart(change)) return answered(null);

  const { errorPrefix, other } = codeKinds[kind];
  const { error, status } = update.error ?? {};
  if (String(error).startsWith(codeKinds[other].errorPrefix)) return failed('otherExpired');
  return failed(
    String(error).startsWith(errorPrefix) || status === 'INVALID_REQUEST' ? 'refused' : 'failure',
  );
}
