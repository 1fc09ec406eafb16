import { useIsFocused, useNavigation } from '@react-navigation/native';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import type { JourneyType } from '@/features/newLine/state/journey';
import type { UserProfile } from '@/features/profile/state/profile';
import { changeLocale, strings, textOfCode } from '@/i18n/locale';
import { AppStorage } from '@/services/storage/AppStorage';
import { servers, tokensFor } from '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import { reasonAtActivation, reasonAtEntry } from './reasons';
import { useRefusalRefresh } from './useRefusalRefresh';

jest.mock('@/services/device/restart');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: jest.fn(),
  useNavigation: jest.fn(),
}));

const textOf = (code: number) => textOfCode(`input_kivo_number_otp_error_code_${code}`);
const dear = (code?: number) => `Dear customer, ${code ? textOf(code) : ''}`;

describe('the reason that is told', () => {
  test.each([
    ['21||20', undefined, dear(20), dear(20)],
    ['20||21', 'Corporation', dear(19), dear(19)],
    ['24||26', undefined, dear(26), dear(26)],
    ['23||24', undefined, dear(24), dear(24)],
    ['||23||', undefined, dear(22), dear(26)],
    [' 21 ', undefined, dear(), dear(21)],
    ['19', 'Corporation', dear(), dear()],
    ['23||25', undefined, undefined, undefined],
  ])('of "%s" (%s)', (codes, customerType, atEntry, atActivation) => {
    expect(reasonAtEntry(codes, customerType)).toBe(atEntry);
    expect(reasonAtActivation(codes, customerType)).toBe(atActivation);
  });

  test('in Arabic only the later one has a greeting', async () => {
    startStore();
    await changeLocale('ar');
    expect(reasonAtEntry('24')).toBe(textOf(24));
    expect(reasonAtActivation('24')).toBe(strings('input_kivo_number_otp_error_code_sub_title') + textOf(24));
    await changeLocale('en');
  });
});

describe('a refresh', () => {
  const modes = { SIM_SWAP: { isInAppp: true, orderType: 'SIM_SWAP' }, IN_APP: { isInAppp: true } };

  const refresh = async (mode: JourneyType | keyof typeof modes, reply: [number, unknown?]) => {
    const opened: string[] = [];
    jest.mocked(useIsFocused).mockReturnValue(true);
    jest.mocked(useNavigation).mockReturnValue({
      navigate: (route: string) => opened.push(route),
      goBack: () => opened.push('back'),
    });
    const inApp = modes[mode as keyof typeof modes];
    startStore({
      profileReducer: { profile: { user: 'subscriber' } as UserProfile },
      journeyReducer: { journeyType: inApp ? '' : (mode as JourneyType) },
    });
    AppStorage.setUserId('newcomer');
    servers.identity = ({ client_id }) => [200, tokensFor(client_id)];
    servers.gateway = () => reply;
    const { result } = await renderHook(() => useRefusalRefresh({ errorMsg: 'before', ...inApp }));
    await act(() => result.current.refresh());
    await waitFor(() => expect(result.current.isBusy).toBe(false));
    return { text: result.current.text, opened };
  };

  test.each([
    ['JOIN_QELO', 'ACTIVATED', 'before', ['ACTIVATION_COMPLETED']],
    ['JOIN_QELO', 'KYC_ACCEPTED_ONBOARDING', 'before', ['back']],
    ['JOIN_QELO', 'KYC_FAILED', 'more than 7 SIMs', []],
    ['JOIN_QELO', '22', 'before', []],
    ['KIVO_MNP', '22', 'not eligible for migration', []],
    ['KIVO_MNP', '', 'before', []],
    ['KIVO_MNP_QELO_SIM', '24||26', 'less than 2 months', []],
    ['KIVO_MNP_QELO_SIM', 'KIVO_SUBSCRIBER_DEACTIVATION_FAILED', 'Deactivation Failed', []],
    ['SIM_SWAP', 'SIM_SWAP', 'before', []],
    ['SIM_SWAP', 'ACTIVATED', 'before', ['ACTIVATION_COMPLETE_IN_APP']],
    ['SIM_SWAP', 'KYC_FAILED_SIM_SWAP', 'contact Customer Care', []],
    ['IN_APP', 'ACTIVATED', 'before', []],
  ] as const)('in %s, answered with "%s"', async (mode, activationStatus, words, opened) => {
    expect(await refresh(mode, [200, { activationStatus }])).toEqual({
      text: expect.stringContaining(words),
      opened,
    });
  });

  test.each(['en', 'ar', 'ku'])('of an error without a text has one in %s', async language => {
    startStore();
    await changeLocale(language);
    const { result } = await renderHook(() => useRefusalRefresh({}));
    expect(result.current.text).toBe(strings('activation_error_no_text'));
    expect(result.current.text === 'nothing received').toBe(language === 'en');
    await changeLocale('en');
  });

  test('that fails says so, and leaves the text', async () => {
    const alert = jest.spyOn(Alert, 'alert').mockImplementation();
    expect(await refresh('KIVO_MNP', [500])).toEqual({ text: 'before', opened: [] });
    expect(alert).toHaveBeenCalledTimes(1);
  });
});
