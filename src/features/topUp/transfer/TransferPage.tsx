import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { chooseContact, getDisplayNameOfContact } from '@/services/device/contacts';
import { checkContactPermissionAndAsk } from '@/services/device/permissions';
import { InAppPage } from '@/ui/screens/InAppPage';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import { PaymentSuccessBottomSheet } from '@/ui/sheets/PaymentSuccessBottomSheet';
import { ContactsSearchSheet } from './ContactsSearchSheet';
import { TransferErrorSheet, TransferLimitSheet, TransferRulesSheet, TransferSummarySheet } from './sheets';
import { Transfer } from './Transfer';
import { useLatestTransfers } from './useLatestTransfers';
import type { SheetName, TransferHost } from './useTransfer';

type Props = {
  host: TransferHost;
  serviceFee?: number;
  isSending: boolean;
  /** A sheet has closed after which there is nothing left to do here. */
  onDone: () => void;
};

const MESSAGES: [sheet: SheetName, text: TextKey, isFinal: boolean][] = [
  ['ownNumber', 'bottom_sheet_transfer_self', false],
  ['notEligible', 'data_transfer_cannot_transfer_if_unlimited_data_plan', false],
  ['wentWrong', 'bottom_sheet_something_went_wrong', true],
  ['lowBalance', 'transfer_screen_no_credit_prompt_user', true],
  ['noPlan', 'transfer_screen_data_no_plan', true],
  ['notEnoughData', 'transfer_screen_no_plan_prompt_user', true],
];

/** What both transfer screens show: the form and its sheets. */
export function TransferPage({ host, serviceFee = 0, isSending, onDone }: Props) {
  const { mode, msisdn, submitted, bind, setReceiver } = host;
  const { latestTransfer, contacts } = useLatestTransfers({ mode, msisdn, listLength: 5 });
  const isBusy = host.isBusy || isSending;

  const openNativeChooser = async () => {
    if (!(await checkContactPermissionAndAsk())) return;
    chooseContact(({ contact, selectedPhone: { number } }) =>
      setReceiver({ displayName: getDisplayNameOfContact(contact) || number, number }),
    );
  };

  return (
    <InAppPage title={strings(`${mode}_transfer_title`)} isBusy={isBusy}>
      <View collapsable={false} style={[styles.form, isBusy && styles.hidden]}>
        <Transfer
          mode={mode}
          allowance={host.allowance}
          serviceFee={serviceFee}
          listForLatestTransfers={latestTransfer}
          contacts={contacts}
          inputMsisdn={host.receiver}
          setInputMsisdn={setReceiver}
          addButtonActionFunction={openNativeChooser}
          submitButtonActionFunction={host.submit}
          onInfo={() => host.show('rules')}
        />
      </View>

      <TransferSummarySheet
        ref={bind('summary')}
        mode={mode}
        amount={submitted?.amount ?? 0}
        number={submitted?.firstName || submitted?.numberText}
        serviceFee={serviceFee}
        onConfirm={host.confirm}
        onCancel={host.cancel}
      />
      <TransferRulesSheet ref={bind('rules')} mode={mode} serviceFee={serviceFee} />
      <TransferLimitSheet ref={bind('limit')} mode={mode} date={host.renewalDate} onClose={onDone} />
      <TransferErrorSheet ref={bind('cannotReceive')} errorMessage={strings('data_transfer_error_one')} />
      <TransferErrorSheet ref={bind('notSubscriber')} errorMessage={strings('data_transfer_error_two')} />
      <PaymentSuccessBottomSheet
        ref={bind('success')}
        message={strings(mode === 'credit' ? 'credit_transfer_success' : 'data_transfer_transfer_success')}
        onClose={onDone}
      />
      {MESSAGES.map(([sheet, text, isFinal]) => (
        <ErrorBottomSheet
          key={sheet}
          ref={bind(sheet)}
          message={strings(text)}
          onClose={isFinal ? onDone : undefined}
        />
      ))}
      {/* No control opens it: "Add" opens the phone's own picker. */}
      <ContactsSearchSheet contacts={contacts} postContactSelection={setReceiver} />
    </InAppPage>
  );
}

const styles = StyleSheet.create({ form: { flex: 1 }, hidden: { opacity: 0 } });
