import { readAllowances } from '@/features/line/state/allowances';
import { isUnconfirmed } from '@/features/line/state/askUsage';
import { reloadLine } from '@/features/line/state/reloadLine';
import { isUserPlanValidBasedOnUsageData, type UsageData } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import type { ScreenProps } from '@/services/navigation';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { getState } from '@/services/state/handle';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { useRequest } from '@/ui/hooks/useRequest';
import { dataGiftBody } from '../state/giftBodies';
import { sendDataGift } from '../state/transfers';
import { dataAllowance } from './allowances';
import { dataMapper, findDataLine } from './receivers';
import { TransferPage } from './TransferPage';
import { refusalSheetOf, type Submitted, useTransfer } from './useTransfer';

/** The data of the sender's own plan, as the newest answer has it: the home screen may know nothing of it. */
const ownPlan = (usage: UsageData) =>
  isUserPlanValidBasedOnUsageData(usage) ? readAllowances(usage, []).byop.data : undefined;

const postTransferRequest = (gift: Submitted & { endTime?: string }) =>
  sendDataGift(dataGiftBody(gift, gift.endTime));

/** Gives data from the plan to a subscriber whose own plan has a limited amount. */
export function DataTransfer({ navigation, route }: ScreenProps<'DATA_TRANSFER'>) {
  const { profile } = route.params ?? {};

  const sendIfEligible = (gift: Submitted, theirs: UsageData): void => {
    const line = findDataLine(theirs);
    const items = getState().productCatalogReducer.catalogItemsData?.Results;
    if (!line) host.showAndReset('cannotReceive');
    else if (!items) host.show('wentWrong');
    else if (!dataMapper(items, line.parentCatalogItemId, theirs)) host.show('notEligible');
    else transfer.send({ ...gift, endTime: theirs.expiryDate });
  };

  const host = useTransfer({
    mode: 'data',
    msisdn: profile?.phoneNo ?? '',
    readAllowance: usage => dataAllowance(usage, ownPlan(usage)),
    onReceiverFound: sendIfEligible,
  });

  const transfer = useRequest(postTransferRequest, {
    onAnswer: ({ responseFromServer }, { amount, numberText, firstName }) => {
      const result = responseFromServer.data?.ResponseList?.[0]?.Result;
      if (result !== 0 && result !== '0') return host.showAndReset('wentWrong');
      logEventInUXCam(UxCamEvents.DataTransfer);
      trackEvent(strings('event_data_gift_sent'), {
        data_transfer_amount: `${amount / 10}GB`,
        msisdn: numberText,
        firstName,
      });
      host.show('success');
    },
    onError: failure =>
      isUnconfirmed(failure)
        ? alertUnconfirmed('transfer', goBackToHome)
        : host.showAndReset(refusalSheetOf(failure)),
  });

  const goBackToHome = (): void => {
    navigation.goBack();
    reloadLine();
  };

  return <TransferPage host={host} isSending={transfer.isBusy} onDone={goBackToHome} />;
}
