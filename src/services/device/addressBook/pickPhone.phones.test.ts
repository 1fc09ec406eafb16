import { Alert } from 'react-native';
import { addressBook } from '.';

let mockPhones: { number: string; label: string }[];

// The app may read some contacts of the iPhone, and the picked one is none of them.
jest.mock('expo-contacts', () => {
  const getDetails = async () => {
    if ((require('../platform') as { isIos: boolean }).isIos) throw new Error('There is no such contact');
    return { id: '7', givenName: 'Zahra', phones: mockPhones };
  };
  return { ContactField: {}, Contact: { presentPicker: async () => ({ id: '7', getDetails }) } };
});
jest.mock('expo-contacts/legacy', () => ({
  presentContactPickerAsync: async () => ({ id: '7', firstName: 'Zahra', phoneNumbers: mockPhones }),
}));

test.each([
  ['a number that a chat app has written once more', ['0770 100 0002', '+964 770 100 0002'], 0],
  ['two numbers abroad', ['٠٠٤٤ ٢٠ ٧٩٤٦ ٠١٢٣', '٠٠٤٤ ٢٠ ٧٩٤٦ ٠١٢٤'], 1],
])('whoever is picked arrives: %s', async (_, numbers, questions) => {
  mockPhones = numbers.map(number => ({ number, label: 'mobile' }));
  const ask = jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons) => {
    buttons!.find(({ text }) => text?.startsWith(numbers[0]))!.onPress!();
  });
  ask.mockClear();
  const picked = await addressBook.pickPhone();
  expect(ask).toHaveBeenCalledTimes(questions);
  expect(picked).toMatchObject({
    contact: { givenName: 'Zahra' },
    selectedPhone: { number: numbers[0] },
  });
});
