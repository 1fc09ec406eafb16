import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { showAlert } from '@/services/device/alert';
import { formate } from '@/services/format/formate';
import { errorBody } from '@/services/gateway/failure';
import type { ScreenProps } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { COLOR_WHITE, ERROR_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/ButtonV2';
import { useLoad, useRequest } from '@/ui/hooks/useRequest';
import { DropdownPicker } from '@/ui/inputs/DropdownPicker';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { ModalPage, PAGE_MARGIN } from '@/ui/screens/ModalPage';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { VotedSheet } from './VotedSheet';
import { VoteRow } from './VoteRow';
import { findCity, listOfNames, readCitiesAndVotes, sendVote, sharesOf } from './votes';

declare module '@/services/navigation' {
  interface RouteParams {
    VOTE_YOUR_CITY: { cityId?: string | number } | undefined;
  }
}

const { mnpIicon: InfoIcon } = images.svgImages;

const tellOfFailure = () =>
  showAlert('', strings('msdin_not_recognized_something_went_wrong'), [{ text: strings('ok') }]);

const AlreadyVoted = () => (
  <View style={styles.warning}>
    <InfoIcon width={24} height={24} color={COLOR_WHITE} />
    <AppText role="alert" style={[styles.text, styles.warningText]} testID="tazuExpandingMsgId">
      {strings('already_submitted_city')}
    </AppText>
  </View>
);

/** A newcomer whose city is not served says where the service should come next. */
export function VoteYourCity({ navigation, route }: ScreenProps<'VOTE_YOUR_CITY'>) {
  const cities = useSlice('cityReducer').cityList ?? [];
  const votes = useSlice('voteYourCityReducer').cityVotesList ?? [];
  const [cityId, setCityId] = useState(route.params?.cityId);
  const [hasVoted, setHasVoted] = useState(false);
  const votedSheet = useRef<SheetHandle>(null);
  const waiting = cities.filter(({ isActive }) => !isActive);
  const chosen = findCity(waiting, cityId);

  const opening = useLoad(readCitiesAndVotes, { onError: tellOfFailure });
  const vote = useRequest(sendVote, {
    onAnswer: () => votedSheet.current?.open(),
    onError: failure =>
      errorBody(failure)?.status === 'ALREADY_EXISTS' ? setHasVoted(true) : tellOfFailure(),
  });

  const choose = ({ value }: { value: string | number }) => {
    setCityId(value);
    setHasVoted(false);
  };

  return (
    <ModalPage helpId="tazuIsExpandingTxtId" title={strings('tazu_expanding')} titleId="deliverymsgInfoId">
      <ScrollView contentContainerStyle={styles.page} bounces={false} showsVerticalScrollIndicator={false}>
        <AppText style={styles.text} testID="deliverymsgInfoId1">
          {formate(strings('delivery_available_msg'), listOfNames(cities.filter(({ isActive }) => isActive)))}
        </AppText>
        <AppText style={styles.text} testID="delivery_arrive_msg">
          {strings('delivery_arrive_msg')}
        </AppText>
        <DropdownPicker
          items={waiting.map(city => ({ label: city.name ?? '', value: city.cityId ?? '' }))}
          value={chosen?.cityId}
          onChangeItem={choose}
          placeholder={strings('city')}
          emptyText={strings('nothing_to_show')}
          labelStyle={styles.city}
          testId="voteCityDropdown"
        />
        <AppText style={styles.heading} accessibilityRole="header" testID="cityVotesTxtMsg">
          {strings('city_votes')}
        </AppText>
        {sharesOf(votes, cities).map(row => (
          <VoteRow key={row.cityId} name={row.name} share={row.share} />
        ))}
      </ScrollView>
      <View style={styles.foot}>
        {hasVoted ? (
          <AlreadyVoted />
        ) : (
          <Button
            text={strings('submit_continue')}
            isActive={!!chosen?.name}
            onPress={() => vote.send(chosen!.cityId!)}
            testID="submitBtnId"
          />
        )}
      </View>
      <VotedSheet ref={votedSheet} onClose={navigation.goBack} />
      <LoaderV2 loading={opening.isBusy || vote.isBusy} />
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  page: { gap: 14, paddingHorizontal: PAGE_MARGIN },
  foot: { paddingHorizontal: PAGE_MARGIN, paddingBottom: 20 },
  heading: { marginTop: 8, fontFamily: Gilroy.Extrabold, fontSize: normalize(20), color: COLOR_WHITE },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(14), lineHeight: normalize(20), color: COLOR_WHITE },
  city: { fontFamily: Gilroy.Medium, fontSize: normalize(16) },
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginTop: 16,
    padding: 14,
    borderRadius: 10,
    backgroundColor: ERROR_COLOR_V2,
  },
  warningText: { flex: 1 },
});
