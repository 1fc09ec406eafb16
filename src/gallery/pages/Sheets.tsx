import { type ReactNode, type Ref, useRef } from 'react';
import { PaymentAmountsSheet } from '@/features/payments/shared/PaymentAmountsSheet';
import { PaymentWaitingSheet } from '@/features/payments/shared/PaymentWaitingSheet';
import { strings } from '@/i18n/locale';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { CardErrorBottomSheet } from '@/ui/sheets/CardErrorBottomSheet';
import { ConfirmBottomSheet } from '@/ui/sheets/ConfirmBottomSheet';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import { PaymentSuccessBottomSheet } from '@/ui/sheets/PaymentSuccessBottomSheet';
import { PlanBalanceSheet } from '@/ui/sheets/PlanBalanceSheet';
import { RatioBottomSheet } from '@/ui/sheets/RatioBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SuccessBottomSheet } from '@/ui/sheets/SuccessBottomSheet';
import { reports } from '../events';
import { Samples } from '../Sample';

type Place = (ref: Ref<SheetHandle>, close: () => void) => ReactNode;

const closed = reports('closed');

const sheets: Record<string, Place> = {
  ErrorBottomSheet: ref => <ErrorBottomSheet ref={ref} onClose={closed} />,
  SuccessBottomSheet: ref => (
    <SuccessBottomSheet ref={ref} message={strings('plan_booster_payment_successfull')} onClose={closed} />
  ),
  ConfirmBottomSheet: (ref, close) => (
    <ConfirmBottomSheet
      ref={ref}
      message={strings('quick_access_menu_logout_message_text')}
      firstButtonText={strings('quick_access_menu_logout_yes_text')}
      firstButtonPress={close}
      secondButtonText={strings('quick_access_menu_logout_no_text')}
      secondButtonPress={close}
      onClose={closed}
    />
  ),
  PlanBalanceSheet: ref => (
    <PlanBalanceSheet ref={ref} amountDue={999.2} onConfirm={reports('confirmed')} onClose={closed} />
  ),
  FailureBottomSheet: (ref, close) => (
    <FailureBottomSheet
      ref={ref}
      height={400}
      title={strings('booster_order_failed_title')}
      message={strings('booster_order_failed_message')}
      isBackButton
      onClose={close}
      onClosed={closed}
    />
  ),
  CardErrorBottomSheet: ref => (
    <CardErrorBottomSheet ref={ref} message={strings('error_generic_message')} onClose={closed} />
  ),
  PaymentSuccessBottomSheet: ref => (
    <PaymentSuccessBottomSheet
      ref={ref}
      message={strings('plan_booster_payment_successfull')}
      showDismissButton
      showConfetti
      onClose={closed}
    />
  ),
  RatioBottomSheet: ref => (
    <RatioBottomSheet
      ref={ref}
      heightRatio={0.4}
      onClose={closed}
      RenderComponent={() => <AppText>{strings('something_went_wrong')}</AppText>}
    />
  ),
  PaymentWaitingSheet: ref => (
    <PaymentWaitingSheet ref={ref} message={strings('checkout_payment_options_loader_text')} />
  ),
  PaymentAmountsSheet: ref => (
    <PaymentAmountsSheet
      ref={ref}
      message={strings('checkout_payment_options_payment_success_title')}
      totalAmount={10_000}
      movraAmount={25_000}
      paidAmountLabel={strings('checkout_payment_options_movra_payment')}
      onClose={closed}
    />
  ),
  'BottomSheet, too high': ref => (
    <BottomSheet ref={ref} onClose={closed}>
      {Array.from({ length: 40 }, (_, line) => (
        <AppText key={line} style={{ fontSize: 20 }}>
          {line + 1}. {strings('whoops')}
        </AppText>
      ))}
    </BottomSheet>
  ),
};

const Opener = ({ name, place }: { name: string; place: Place }) => {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <Button text={name} testID={name} onPress={() => sheet.current?.open()} />
      {place(sheet, () => sheet.current?.close())}
    </>
  );
};

export const Sheets = () => (
  <Samples>
    {Object.entries(sheets).map(([name, place]) => (
      <Opener key={name} name={name} place={place} />
    ))}
  </Samples>
);
