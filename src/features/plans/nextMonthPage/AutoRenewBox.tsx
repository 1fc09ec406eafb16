import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { useAppSelector } from '@/services/state/appState';
import {
  AUTO_OFF_COLOR,
  BALANCE_BG_COLOR,
  COLOR_DARK_GREY,
  COLOR_WHITE,
  COLOR_YELLOWISH_GREEN,
  THUMB_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppSwitch } from '@/ui/AppSwitch';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { QuestionSheet } from '../choice/QuestionSheet';
import type { NextMonth } from './useNextMonth';

/** Whether the plan renews by itself, and with the saved card. Switching it off is an order of its own. */
export function AutoRenewBox({ month: { renewal, isLongTermPlan, onConfirmPress } }: { month: NextMonth }) {
  const { autoRenewAtStart, isAutoRenewOn, setIsAutoRenewOn, useSavedCard, setUseSavedCard } = renewal;
  const hasPreferredCard = useAppSelector(state =>
    Boolean(state.creditCardSessionReducer.cardGetResponse?.some(({ preferred }) => preferred)),
  );
  const question = useRef<SheetHandle>(null);
  const revertAutoRenewOnClose = useRef(true);

  const onAutoRenewChange = (isOn: boolean) => {
    if (isLongTermPlan) return;
    setIsAutoRenewOn(isOn);
    if (isOn || !autoRenewAtStart) return;
    revertAutoRenewOnClose.current = true;
    question.current?.open();
  };
  const disableAutoRenew = () => {
    revertAutoRenewOnClose.current = false;
    onConfirmPress(true);
  };

  return (
    <View style={styles.box}>
      <View style={styles.row}>
        <AppText style={styles.title} testID="ManageNextMonthAutoRenewID">
          {strings('my_plan_auto_renew')}
        </AppText>
        <AppSwitch
          {...setTestIdParams('ManageNextMonthAutoRenewSwitchID')}
          accessibilityLabel={strings('my_plan_auto_renew')}
          value={isAutoRenewOn}
          onValueChange={onAutoRenewChange}
          thumbColor={THUMB_COLOR}
        />
      </View>
      {hasPreferredCard && (
        <AppTouchable
          {...setTestIdParams('ManageNextMonthUseSavedCardID')}
          accessibilityRole="checkbox"
          aria-checked={useSavedCard}
          disabled={!isAutoRenewOn}
          onPress={() => setUseSavedCard(!useSavedCard)}
          style={styles.row}
        >
          <View style={styles.mark}>{useSavedCard && <View style={styles.dot} />}</View>
          <AppText
            style={[styles.card, !isAutoRenewOn && styles.off]}
            testID="ManageNextMonthUseSavedCardTextID"
          >
            {strings('manage_next_month_use_saved_card')}
          </AppText>
        </AppTouchable>
      )}
      <QuestionSheet
        ref={question}
        name={strings('disable_auto_renewal')}
        confirm={{
          text: strings('next_month_confirmation_confirm'),
          testID: 'ManageNextMonthPlanButtonConfirmation',
        }}
        cancel={{
          text: strings('disable_auto_renewal_dismiss'),
          testID: 'ManageNextMonthPlanAutoRenewDismissID',
          textTestID: 'ManageNextMonthPlanAutoRenewDismissTextID',
        }}
        onConfirm={disableAutoRenew}
        onClose={() => revertAutoRenewOnClose.current && setIsAutoRenewOn(true)}
      >
        <SheetTitle style={styles.fromStart} testID="ManageNextMonthPlanDisableAutoRenewID">
          {strings('disable_auto_renewal')}
        </SheetTitle>
        <SheetText
          style={[styles.fromStart, styles.message]}
          testID="ManageNextMonthPlanDisableAutoRenewMsgID"
        >
          {strings('disable_auto_renewal_msg')}
        </SheetText>
      </QuestionSheet>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    marginTop: normalize(18),
    marginHorizontal: normalize(14),
    paddingHorizontal: normalize(16),
    borderRadius: normalize(14),
    backgroundColor: BALANCE_BG_COLOR,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: normalize(12), paddingVertical: normalize(14) },
  title: { flex: 1, fontFamily: Gilroy.Bold, fontSize: normalize(17) },
  mark: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: COLOR_DARK_GREY,
    borderRadius: 11,
    backgroundColor: COLOR_WHITE,
  },
  dot: { width: 14, height: 14, borderRadius: 7, backgroundColor: COLOR_YELLOWISH_GREEN },
  card: { flex: 1, fontFamily: Gilroy.Medium, fontSize: normalize(14) },
  off: { color: AUTO_OFF_COLOR },
  fromStart: { textAlign: 'left' },
  message: { fontFamily: Gilroy.Medium },
});
