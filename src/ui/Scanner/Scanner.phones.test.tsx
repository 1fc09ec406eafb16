import { fireEvent, render, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { Scanner } from '.';

test('a code counts once it was read twice, whatever else was read between', async () => {
  const onBarCodeRead = jest.fn();
  const { UNSAFE_getByType } = render(<Scanner onBarCodeRead={onBarCodeRead} />);
  const camera: ReactTestInstance = await waitFor(() => UNSAFE_getByType('CameraView' as never));
  for (const data of ['8996405', '8996406', '1234', '8996406']) fireEvent(camera, 'barcodeScanned', { data });
  expect(onBarCodeRead.mock.calls).toEqual([[{ data: '8996406' }]]);
});
