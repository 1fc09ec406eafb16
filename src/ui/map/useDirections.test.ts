import { act, renderHook } from '@testing-library/react-native';
import { fetchDirections } from '@/services/maps/directions';
import type { Point } from '@/services/maps/points';
import { useDirections } from './useDirections';

jest.mock('@/services/maps/directions', () => ({
  ...jest.requireActual('@/services/maps/directions'),
  fetchDirections: jest.fn(),
}));

const at = (latitude: number, longitude: number): Point => ({ latitude, longitude });
const [store, corner, door] = [at(33.3, 44.36), at(33.3, 44.38), at(33.32, 44.38)];

test('a way is asked for once, and anew when the courier has left it, but not with each of his messages', async () => {
  jest.useFakeTimers();
  const answers: ((way: Point[]) => void)[] = [];
  jest.mocked(fetchDirections).mockImplementation(() => new Promise(answer => answers.push(answer)));
  const { result, rerender } = renderHook(({ courier }: { courier: Point }) => useDirections(courier, door), {
    initialProps: { courier: store },
  });
  const move = (latitude: number, longitude: number, secondsLater = 3) => {
    jest.setSystemTime(Date.now() + secondsLater * 1000);
    rerender({ courier: at(latitude, longitude) });
  };

  // He goes on while the answer is on its way.
  move(33.3001, 44.37);
  await act(async () => answers[0]([store, corner, door]));
  expect(result.current).toEqual([at(33.3001, 44.37), corner, door]);
  move(33.31, 44.3801, 60);
  expect(result.current).toEqual([at(33.31, 44.3801), door]);
  expect(answers).toHaveLength(1);

  // This one is never answered.
  move(33.31, 44.39);
  move(33.311, 44.39);
  expect(answers).toHaveLength(2);
  move(33.312, 44.39, 10);
  expect(answers).toHaveLength(3);

  await act(async () => answers[2]([]));
  expect(result.current).toHaveLength(1);
  move(33.313, 44.39);
  expect(answers).toHaveLength(3);
  // The clock is set back.
  move(33.314, 44.39, -3600);
  expect(answers).toHaveLength(4);
});
