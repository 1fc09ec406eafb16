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

test('the line is asked for once, and anew when the courier has left it', async () => {
  const answers: ((points: Point[]) => void)[] = [];
  jest.mocked(fetchDirections).mockImplementation(() => new Promise(answer => answers.push(answer)));
  const { result, rerender } = renderHook(({ courier }: { courier: Point }) => useDirections(courier, door), {
    initialProps: { courier: store },
  });
  const move = (courier: Point) => rerender({ courier });

  // He goes on while the answer is on its way.
  move(at(33.3001, 44.37));
  await act(async () => answers[0]([store, corner, door]));
  expect(result.current).toEqual([at(33.3001, 44.37), corner, door]);
  move(at(33.31, 44.3801));
  expect(result.current).toEqual([at(33.31, 44.3801), door]);
  expect(answers).toHaveLength(1);

  move(at(33.31, 44.39));
  expect(answers).toHaveLength(2);
  await act(async () => answers[1]([]));
  expect(result.current).toEqual([]);
  move(at(33.311, 44.39));
  expect(answers).toHaveLength(3);
});
