import { useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { actionUpdatePromotionCartClear } from '@/features/checkout/state/promotionCart';
import { isNewNumber, JOURNEY_TYPE, needsSim } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { trackScreen } from '@/services/analytics';
import { DELIVERY_TYPE } from '@/services/constants/products';
import { inExactDinars } from '@/services/format/prices';
import { logError } from '@/services/logger';
import type { Navigation, ScreenProps } from '@/services/navigation';
import * as routes from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { useOnMount } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { useInfoSheet } from '../list/AddonInfoSheet';
import { AddonPage } from '../list/AddonPage';
import { readZones } from '../state/zones';
import { AddonList } from './AddonList';
import { useAddonChoice } from './useAddonChoice';

const heldJourney = () => getState().journeyReducer.journeyType;

/** To the first step that the newcomer has not done yet. */
const goOn = async ({ navigate }: Navigation) => {
  dispatchAction(actionUpdatePromotionCartClear());
  if (!(await AppStorage.getAccountCreationFlag())) {
    return isNewNumber(heldJourney())
      ? navigate(routes.ACCOUNT_CREATION_MAIN)
      : navigate(routes.ACCOUNT_CREATION);
  }
  if (needsSim(heldJourney()) && (await AppStorage.getDeliveryCreatedFlag()) !== '1') {
    return navigate(routes.DELIVERY_DETAILS, { deliveryType: DELIVERY_TYPE.DELIVERY_ONBOARDING });
  }
  navigate(routes.CHECKOUT_SUMMARY, { sheetOpen: false });
};

/** The step of the sign-up at which add-ons go into the first order. */
export function AddOnSelection({ navigation, route: { params } }: ScreenProps<'ADD_ON_SELECTION'>) {
  const errorSheet = useRef<SheetHandle>(null);
  const { showAddOnInfo, infoSheet } = useInfoSheet();

  const zones = useLoad(readZones, { onError: () => {} });
  const choice = useAddonChoice(Boolean(params?.isDataUnlimited), {
    onLoadError: () => {
      navigation.goBack();
      navigation.navigate(routes.GENERIC_ERROR_SCREEN, { ...params, screenName: routes.ADD_ON_SELECTION });
    },
    onSaveError: () => errorSheet.current?.open(),
    onSavedForNext: () => goOn(navigation).catch(logError),
  });

  useOnMount(() => {
    const journey = heldJourney() === JOURNEY_TYPE.JOIN_QELO ? 'join_qelo' : 'qelo_sim';
    trackScreen(strings(`screen_${journey}_addons_selection`));
  });

  return (
    <AddonPage>
      {zones.isBusy || choice.isLoading ? (
        <ActivityIndicator
          size="large"
          color={VIOLET_COLOR}
          style={styles.body}
          accessibilityLabel={strings('loader_loading_message')}
        />
      ) : (
        <View style={styles.body}>
          <AddonList choice={choice} showAddOnInfo={showAddOnInfo} />
          <View style={styles.totalBar}>
            <AppText style={styles.total} testID="addOnSelectionSubTotalTextID">
              {strings('add_ons_selection_sub_total_text')}
            </AppText>
            <AppText style={styles.total} testID="addOnSelectionTotalAmountTextID">
              {inExactDinars(choice.total)}
            </AppText>
          </View>
          <Button
            text={strings('Next')}
            onPress={choice.goToAccountPage}
            style={styles.next}
            testID="addonsNextId"
          />
        </View>
      )}
      <Loader loading={choice.isNextPending} />
      {infoSheet}
      <ErrorBottomSheet ref={errorSheet} />
    </AddonPage>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, paddingTop: normalize(30) },
  totalBar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: normalize(14),
    paddingHorizontal: normalize(28),
  },
  total: { fontFamily: Gilroy.Bold, fontSize: normalize(20) },
  next: { width: '85%', marginBottom: normalize(22) },
});
