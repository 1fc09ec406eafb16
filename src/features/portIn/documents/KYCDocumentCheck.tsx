import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isHomeDataCompletelyLoaded } from '@/features/home/state/homeLoaded';
import { strings } from '@/i18n/locale';
import { DELIVERY_TYPE } from '@/services/constants/products';
import type { ScreenProps } from '@/services/navigation';
import { DELIVERY_DETAILS } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { Button } from '@/ui/buttons/Button';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { useOnChange } from '@/ui/hooks/timing';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { PortInWaiting } from '../PortInWaiting';
import { getKYCDetailRequest } from '../state/kyc';
import { findingsOf } from './findings';
import { KYCDocumentError, KYCScheduleError } from './parts';

const MOST_RETRIES = 2;

/** Why the identity check of a subscriber has stopped, and the way to have the courier come again. */
export function KYCDocumentCheck({ navigation, route }: ScreenProps<'KYC_DOCUMENT_CHECK'>) {
  const { kycData } = route.params;
  const { profile } = useSlice('profileReducer');
  const { isKYCDocumentSubmitting, kycDocumentUploaded, kycDocumentUploadResponse, kycDocumentUploadError } =
    useSlice('kycReducer');
  const errorSheet = useRef<SheetHandle>(null);
  const findings = findingsOf(kycData);
  const isDocuments = findings?.view === 'documents';
  const isHandedIn = isDocuments && (findings.isUnderReview || kycDocumentUploaded);
  const hasRetryLeft = (profile?.deliveryDetailsDTO?.numberOfRetries ?? 0) < MOST_RETRIES;

  // The tabs wait for Home, which may still be loading beneath this screen.
  useEffect(() => void dispatchAction(isHomeDataCompletelyLoaded(true)), [kycData]);

  const readRecord = () => profile?.user && dispatchAction(getKYCDetailRequest({ userId: profile.user }));
  useOnChange(kycDocumentUploadResponse, answer => answer && readRecord());
  useOnChange(kycDocumentUploadError, error => {
    if (!error) return;
    errorSheet.current?.open();
    readRecord();
  });

  const schedule = () =>
    navigation.push(DELIVERY_DETAILS, { isInAppp: true, deliveryType: DELIVERY_TYPE.DELIVERY_KYC });

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR} />
      <Header
        navigation={navigation}
        content={findings?.view === 'barred' ? '' : strings('document_check_text')}
        headerTextStyle={styles.title}
        homeVisible={false}
        helpVisible
      />
      <Panel>
        {findings && (
          <ScrollView contentContainerStyle={styles.content}>
            <KYCDocumentError {...findings} lastDay={isHandedIn ? undefined : findings.lastDay} />
            {findings.items.map(item => (
              <KYCScheduleError key={item} item={item} />
            ))}
            {findings.view !== 'barred' && (
              <Button
                text={strings('kyc_2_schedule_button')}
                isActive={isDocuments ? !isHandedIn : hasRetryLeft}
                style={styles.button}
                onPress={schedule}
                testID="kycScheduleId"
              />
            )}
          </ScrollView>
        )}
      </Panel>
      {isKYCDocumentSubmitting && (
        <PortInWaiting text={strings('your_files_are_being_submitted_text')} style={styles.veil} />
      )}
      <ErrorBottomSheet ref={errorSheet} message={strings('upload_document_error')} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  title: { fontSize: normalize(22) },
  content: { gap: normalize(10), padding: normalize(20), paddingBottom: TOP_UP_BUTTON_ROOM },
  button: { width: '100%' },
  veil: { ...StyleSheet.absoluteFill, opacity: 0.93, backgroundColor: COLOR_WHITE },
});
