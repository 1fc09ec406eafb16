import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { PROMOTIONS_CATEGORY } from '@/services/constants/products';
import { dispatchAction } from '@/services/state/handle';
import { failed, type Outcome } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import type { Cart } from '../cart';
import { type PromotionValidation, validateCode } from '../codeValidation';
import {
  actionUpdatePromotionCartClear,
  type CodeKind,
  updatePromotionCart,
  withCode,
} from '../promotionCart';
import { refreshSummary } from '../review/loadSummary';
import type { ErrorBody } from '../summary';
import { codeKinds } from './codeKinds';

const isUsable = ({ eligible, couponDetails }: PromotionValidation, kind: CodeKind) =>
  eligible === true && (couponDetails?.type?.name === PROMOTIONS_CATEGORY.REFERRAL) === (kind === 'referral');

/** The summary is read again after a failure too: the change may have been made, and only its answer lost. */
export const afterUpdate = async (kind: CodeKind, code: string, isDone: boolean) => {
  const { event, eventField } = codeKinds[kind];
  trackEvent(strings(event), { status: isDone ? 'success' : 'failure', [eventField]: code });
  dispatchAction(actionUpdatePromotionCartClear());
  await refreshSummary();
};

type Change = { cart: Cart; kind: CodeKind; code: string };

/** Puts a code on the cart, or takes it off for the empty text. One that was not found valid fails without an error. */
export async function changeCode({ cart, kind, code }: Change): Promise<Outcome<unknown, ErrorBody>> {
  if (code) {
    const validation = await validateCode({
      userId: (await AppStorage.getUserId()) ?? '',
      appliedCode: code,
    });
    if (validation.is === 'void') return validation;
    if (validation.is === 'error' || !isUsable(validation.answer, kind)) return failed();
  }
  const update = await updatePromotionCart(withCode(cart, kind, code));
  if (update.is !== 'void') await afterUpdate(kind, code, update.is === 'answer');
  return update;
}
