import { storeSignUpRecord } from '@/features/newLine/state/signUpRecord';
import type { UserSession } from '@/features/newLine/state/userSession';
import { AppStorage } from '@/services/storage/AppStorage';
import { servers } from '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import { saveAgreedOrder } from './saveAgreedOrder';

const cartDTO = { finalPayable: 15_000, totalPayable: 15_000, items: [] };
const agreed = { summary: { cartDTO }, journeyType: 'JOIN_QELO', userCancelled: true } as const;
const cancelled = { orderType: 'CANCEL_ORDER', orderDetailsDTO: { state: 'CANCELLED', finalPrice: 15_000 } };

test.each<[UserSession['orderDetailsDTO'], unknown, boolean[]]>([
  [{ state: 'PAID', finalPrice: 15_000, paidAmount: 15_000 }, { error: { obstacle: 'alreadyPaid' } }, [true]],
  [
    { state: 'PENDING', finalPrice: 15_000, paidAmount: 0 },
    { answer: { isPlacedAgain: true } },
    [true, true],
  ],
])(
  'a cancelled order that was placed again without an answer is no new one: %j',
  async (orderDetailsDTO, outcome, marks) => {
    startStore();
    await AppStorage.setUserId('user-1');
    await storeSignUpRecord({ email: 'sara@example.com' });
    const sent: boolean[] = [];
    servers.gateway = ({ address, body }) => {
      const hasArrived = sent.length > 0;
      if (address.includes('/user-session/stage'))
        return [200, { currentStage: 'CHECKOUT', ...(hasArrived ? { orderDetailsDTO } : cancelled) }];
      if (!address.includes('/productorder'))
        return [200, { deliveryDetailsDTO: { storeId: 1, deliveryAllowed: true } }];
      sent.push(JSON.parse(body).userCancelled);
      return hasArrived ? [201, { orderId: 7, orderNumber: 'A7' }] : undefined;
    };

    expect(await saveAgreedOrder(agreed)).toMatchObject({ is: 'error' });
    expect(await saveAgreedOrder(agreed)).toMatchObject(outcome as object);
    expect(sent).toEqual(marks);
  },
);
