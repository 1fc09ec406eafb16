import type { Navigation } from '@/services/navigation';
import { getState } from '@/services/state/handle';
import { startStore } from '@/testing/startStore';
import { handleSessionData } from './afterSignIn';

test('a newcomer who signs in goes on with his journey, in the city of his order', async () => {
  startStore();
  const cityDTO = { name: 'Erbil', latitude: 36.19, longitude: 44.01 };
  const userDetails = { user: 'user-1', phoneNo: '7701234567' };
  const session = {
    currentStage: 'SELECT_DELIVERY_TYPE',
    journeyType: 'JOIN_QELO',
    userDetails,
    cityDTO,
  } as const;
  const restored = await new Promise<{ routes: { name: string }[] }>((reset, stuck) =>
    handleSessionData({ reset } as unknown as Navigation, session as any, () => stuck('stuck')),
  );
  expect(restored.routes.map(({ name }) => name)).not.toContain('ACCOUNT_CREATION_MAIN');
  expect(restored.routes.at(-1)?.name).toBe('DELIVERY_SELECT');
  expect(getState().cityReducer.selectedCity).toEqual(cityDTO);
});
