import { useCallback } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { additionalCreditClearRequest } from '@/features/checkout/state/additionalCredit';
import { JOURNEY_TYPE } from '@/features/newLine/state/journey';
import { mnpValidationClearRequest } from '@/features/portIn/state/numberCheck';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { logError } from '@/services/logger';
import type { ScreenProps } from '@/services/navigation';
import { CONFIRM_MY_OWN_NUMBER, INPUT_KIVO_NUMBER } from '@/services/routes';
import { useAppSelector, useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { COLOR_WHITE, LIGHT_VIOLET_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/ButtonV2';
import { Loading } from '@/ui/loaders/Loading';
import { ModalPage, PAGE_MARGIN } from '@/ui/screens/ModalPage';
import { msisdnConfirmationClearRequest } from '../state/confirmation';
import type { NumberRecord } from '../state/numberRecord';
import { TextButton } from '../TextButton';
import { CategoryFilter } from './CategoryFilter';
import { NumberField } from './NumberField';
import { numberSearchList as NumberSearchList } from './numberSearchList';
import { SearchNotice } from './SearchNotice';
import { useCategoryFilter } from './useCategoryFilter';
import { useNumberSearch } from './useNumberSearch';

declare module '@/services/navigation' {
  interface RouteParams {
    CHOOSE_MY_OWN_NUMBER: { isAccountCreated: boolean; isComingFromJourneySwitch: boolean } | undefined;
  }
}

const continueAsKivoMember = async (openNumberEntry: () => void) => {
  trackEvent(strings('event_kivo_mnp_picked'));
  dispatchAction(msisdnConfirmationClearRequest());
  dispatchAction(additionalCreditClearRequest());
  await AppStorage.clearAccountCreationFlag();
  dispatchAction(mnpValidationClearRequest());
  openNumberEntry();
};

const Waiting = ({ isMore }: { isMore: boolean }) => (
  <View style={styles.waiting}>
    <Loading
      showBackCircle={false}
      ringWidth={6}
      linearGradientColor={[VIOLET_COLOR, LIGHT_VIOLET_COLOR, COLOR_WHITE]}
    />
    <AppText style={styles.waitingText}>
      {strings(
        isMore
          ? 'onboarding_select_msisdn_my_own_number_generating_number_msg'
          : 'onboarding_select_msisdn_my_own_number_initial_generating_number_msg',
      )}
    </AppText>
  </View>
);

/** A newcomer looks for a number by its last digits, or picks one from the pool. */
export function ChooseMyOwnNumber({ navigation, route }: ScreenProps<'CHOOSE_MY_OWN_NUMBER'>) {
  const { isAccountCreated, isComingFromJourneySwitch } = route.params ?? {};
  const { categoriesList } = useSlice('categoriesReducer');
  const hasStoreSim = useAppSelector(state => state.journeyReducer.journeyType === JOURNEY_TYPE.QELO_SIM);
  const search = useNumberSearch();
  const { filter, select, isCategoryMissing, ...page } = useCategoryFilter(search.numbersList);

  const { navigate } = navigation;
  const confirm = useCallback(
    (msisdnData: NumberRecord) => navigate(CONFIRM_MY_OWN_NUMBER, { msisdnData }),
    [navigate],
  );

  const isListShown = !search.isFetching && !search.hasFailed && !!categoriesList?.length;

  return (
    <ModalPage
      helpId="chooseNumberTxtId"
      title={strings('pillar2_text')}
      titleId="searchNumberTxtId"
      titleSize={28}
    >
      {/* A tap beside its controls closes the keyboard. */}
      <ScrollView
        style={isListShown && styles.aboveList}
        contentContainerStyle={styles.page}
        keyboardShouldPersistTaps="handled"
        bounces={false}
        showsVerticalScrollIndicator={false}
      >
        <AppText style={styles.text}>{strings('search_for_a_number')}</AppText>
        <NumberField
          pattern={search.pattern}
          onChange={search.changePattern}
          onSubmit={() => search.pattern && search.search()}
        />
        <Button
          text={strings('contacts_bottom_sheet_search_placeholder')}
          onPress={search.search}
          isActive={search.pattern !== ''}
          style={styles.button}
          inActiveStyle={styles.button}
          testID="serachBtnId"
        />
        {search.isOnlySimilar && (
          <AppText style={[styles.text, styles.hint]}>
            {strings('onboarding_select_msisdn_my_own_number_search_try_again')}
          </AppText>
        )}
        {!search.isFound && !isCategoryMissing && <SearchNotice text={strings('number_not_found')} />}
        {search.hasFailed && (
          <>
            <SearchNotice text={strings('bottom_sheet_something_went_wrong')} />
            <TextButton text={strings('try_again')} onPress={search.tryAgain} testID="numbersTryAgainId" />
          </>
        )}
        {isCategoryMissing && !search.isFetching && !search.hasFailed && (
          <SearchNotice text={strings('category_msisdn_not_found')} />
        )}
        {!hasStoreSim && !isAccountCreated && !isComingFromJourneySwitch && (
          <AppText
            style={[styles.text, styles.link]}
            onPress={() => continueAsKivoMember(() => navigate(INPUT_KIVO_NUMBER)).catch(logError)}
            accessibilityRole="link"
            testID="kivoToTazuId"
          >
            {strings('move_kivo_to_tazu')}
          </AppText>
        )}
        {search.isFetching && <Waiting isMore={!!search.numbersList} />}
        {isListShown && <CategoryFilter selected={filter} onSelect={select} />}
      </ScrollView>
      {isListShown && (
        <NumberSearchList {...page} categoriesList={categoriesList} bookOnPressHandler={confirm} />
      )}
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  page: { paddingTop: 9, paddingHorizontal: PAGE_MARGIN },
  aboveList: { flexGrow: 0 },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(16), color: COLOR_WHITE },
  button: { width: '100%' },
  hint: { marginTop: 12 },
  link: { marginTop: 4, paddingVertical: 12, textDecorationLine: 'underline' },
  waiting: { alignItems: 'center', gap: 16, paddingVertical: 40 },
  waitingText: {
    fontFamily: Gilroy.Medium,
    fontSize: normalize(16),
    color: COLOR_WHITE,
    textAlign: 'center',
  },
});
