import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { getProfileData, withProfile } from '@/features/profile/state/profileApi';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { HOME_ROUTE } from '@/services/routes';
import { logEventInUXCam } from '@/services/sessionRecording';
import { UxCamEvents } from '@/services/sessionRecording/events';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { COLOR_TEXT, COLOR_WARNING_RED } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { codeOf } from '@/ui/inputs/cleaning';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { Loader } from '@/ui/loaders/Loader';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { getPromotionResponse, isInDoubt, redeemCoupon, redeemCouponClear } from '../state/coupon';
import { grantText } from './grantText';
import { PromoSuccessSheet } from './PromoSuccessSheet';

const { PromoGift } = images.svgImages;
const SHORTEST_CODE = 5;

const describe = (error: unknown) => {
  if (!error) return '';
  return strings(isInDoubt(error) ? 'promo_settings_unconfirmed' : 'promo_settings_error');
};

const redeem = (code: string) => withProfile(({ user: userId }) => redeemCoupon({ userId, code }));

export function PromoSettings({ navigation }: ScreenProps<'PROMO_SETTINGS'>) {
  const { commands, error, isFetching } = useAppSelector(getPromotionResponse);
  const [code, setCode] = useState('');
  const [wasNotSent, setWasNotSent] = useState(false);
  const sheet = useRef<SheetHandle>(null);

  const coupon = useRequest(redeem, {
    // A request that was never sent says nothing about the code.
    onError: failure => setWasNotSent(!failure),
  });
  const goHome = () => navigation.navigate(HOME_ROUTE);
  const profile = useRequest(getProfileData, { onAnswer: goHome, onError: goHome });

  // A code can be spent only once, so its answer outlives the screen: the next visit tells it.
  useOnMount(() => () => {
    if (!getPromotionResponse(getState()).isFetching) dispatchAction(redeemCouponClear());
  });
  useEffect(() => {
    if (commands) sheet.current?.open();
  }, [commands]);
  useEffect(() => {
    // The home screen follows the profile, and shows whatever was granted.
    if (isInDoubt(error)) getProfileData();
  }, [error]);

  const isReady = code.length >= SHORTEST_CODE && !coupon.isBusy && !isFetching;
  const submit = () => {
    if (!isReady) return;
    logEventInUXCam(UxCamEvents.CodeInApp);
    setWasNotSent(false);
    coupon.send(code);
  };

  return (
    <>
      <FocusAwareStatusBar />
      <Header navigation={navigation} content={strings('promo_settings_title')} />
      <Panel>
        <KeyboardAwareScrollView extraHeight={normalize(110)} contentContainerStyle={styles.page}>
          <PromoGift width={normalize(129)} height={normalize(187)} style={styles.gift} />
          <AppText style={styles.description}>{strings('promo_settings_description')}</AppText>
          <TextInputField
            testId="PromoCode"
            accessibilityLabel={strings('promo_settings_title')}
            placeholder={strings('promo_settings_placeholder')}
            autoCapitalize="none"
            value={code}
            onChangeText={text => setCode(codeOf(text))}
            onSubmitEditing={submit}
            textStyle={styles.field}
          />
          <AppText role="alert" style={styles.error}>
            {wasNotSent ? strings('error_generic_message') : describe(error)}
          </AppText>
          <Button
            testID="SubmitPromoCode"
            text={strings('promo_settings_submit')}
            isActive={isReady}
            onPress={submit}
          />
        </KeyboardAwareScrollView>
      </Panel>
      <PromoSuccessSheet ref={sheet} promoText={grantText(commands)} onClose={() => profile.send()} />
      <Loader loading={profile.isBusy} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { padding: normalize(32), paddingBottom: TOP_UP_BUTTON_ROOM },
  gift: { alignSelf: 'center', marginVertical: normalize(24) },
  description: {
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(18),
    color: COLOR_TEXT,
    textAlign: 'center',
  },
  field: {
    marginTop: normalize(30),
    fontFamily: Gilroy.Medium,
    textAlign: 'center',
    writingDirection: 'ltr',
  },
  error: {
    fontFamily: Gilroy.Medium,
    minHeight: normalize(30),
    paddingTop: normalize(10),
    fontSize: normalize(13),
    color: COLOR_WARNING_RED,
    textAlign: 'center',
  },
});
