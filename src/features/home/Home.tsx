import { StyleSheet, View } from 'react-native';
import { BundleOfferActivated } from '@/features/addons/shared/BundleOfferActivated';
import { BundleOfferChoiceView } from '@/features/addons/shared/BundleOfferChoiceView';
import { isUserPlanValidBasedOnUsageData } from '@/features/line/state/usage';
import { useFriendsAndFamilyHomeScreen } from '@/features/lineServices/shared/useFriendsAndFamilyHomeScreen';
import { useGamification } from '@/features/rewards/shared/useGamification';
import { strings } from '@/i18n/locale';
import { POPUPS } from '@/services/constants/app';
import { useAppSelector } from '@/services/state/appState';
import { COLOR_TIME_SLOT } from '@/theme/colors';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Loader } from '@/ui/loaders/Loader';
import { usePopupHandler } from '@/ui/sheets/usePopupHandler';
import { HomeAddOnsCard } from './addOns/HomeAddOnsCard';
import { StatusBanners } from './banners/StatusBanners';
import { useStatusBanners } from './banners/useStatusBanners';
import { BalanceRow } from './layout/BalanceRow';
import { ExchangeSuccess } from './layout/ExchangeSuccess';
import { HomeBody } from './layout/HomeBody';
import { HomeHeader } from './layout/HomeHeader';
import { HomePopups } from './layout/HomePopups';
import { FailureNotice } from './layout/NoticeBox';
import { PartnerLinks } from './layout/PartnerLinks';
import { TransferButtonsView } from './layout/TransferButtonsView';
import { useScrolling } from './layout/useScrolling';
import { useHomeData } from './loading/useHomeData';
import { useDeepLinks } from './navigation/useDeepLinks';
import { useHomeActions } from './navigation/useHomeActions';
import { useOfferActivation } from './offers/useOfferActivation';
import { usePromotions } from './offers/usePromotions';
import { PlanSection } from './plan/PlanSection';
import { useResubscription } from './plan/useResubscription';
import { areControlsDisabled, useLocks } from './state/locks';

/** What a subscriber sees first: what is left, until when, what it costs, and the way to everything else. */
export const Home = () => {
  const { profile, content, previousPlan, isLoading, refreshHome, rememberAvatarOpened } = useHomeData();
  const { usageData, byop, productCatalogList } = content;
  const isUserPlanValid = isUserPlanValidBasedOnUsageData(usageData);
  const { isLocked } = useLocks();
  const disableControls = useAppSelector(areControlsDisabled);
  const exchanged = useAppSelector(state => state.assetExchangeReducer.assetExchangeRequest);
  const isSigningOut = useAppSelector(state => state.authReducer.isLoading);

  const popups = usePopupHandler();
  const actions = useHomeActions(content, profile);
  const offers = usePromotions(content, popups);
  const resubscription = useResubscription(previousPlan, popups);
  const activation = useOfferActivation(content, profile, popups);
  const banners = useStatusBanners(profile);
  const game = useGamification({ ...popups, disableControls });
  const friends = useFriendsAndFamilyHomeScreen({
    ...popups,
    productCatalogList,
    gotoManageAddons: actions.gotoManageAddons,
    isUserPlanValid,
    disableControls: isLocked || disableControls,
  });
  useDeepLinks(profile, { isValid: isUserPlanValid, byop }, actions);
  const { scroller, followOffers, scrollToOffers } = useScrolling();

  const topUp = () => actions.navigateToTopUpScreen();
  const showOfferChoice = () => {
    popups.closePopup(POPUPS.BundleOfferPromo);
    scrollToOffers();
  };

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar backgroundColor={COLOR_TIME_SLOT} />
      <Loader
        loading={isSigningOut || resubscription.isBusy || activation.isBusy}
        message={strings('loader_loading_message')}
      />
      <HomeHeader profile={profile} onAvatarOpened={rememberAvatarOpened} onHelpPress={actions.openZendesk} />

      <HomeBody ref={scroller} isLoading={isLoading} onRefresh={refreshHome}>
        {exchanged && <ExchangeSuccess exchanged={exchanged} />}
        {usageData && <BalanceRow usageData={usageData} onTopUpPress={topUp} />}
        {isUserPlanValid && <PartnerLinks profile={profile} />}
        <StatusBanners {...banners} delivery={profile?.deliveryDetailsDTO} />

        {usageData ? (
          <PlanSection
            content={content}
            actions={actions}
            previousPlan={previousPlan}
            onGameEnter={game.gamificationFeatureEnabled ? game.onBannerEnterClick : undefined}
            onResubscribe={resubscription.confirmHandler}
          />
        ) : (
          <FailureNotice onRetry={refreshHome} testIds="HomeFailure" />
        )}

        {isUserPlanValid && (
          <BundleOfferActivated
            activeOfferList={content.activeOfferList}
            allAvailableOffers={offers.allAvailableOffers}
            disableControls={isLocked}
          />
        )}
        {isUserPlanValid && offers.totalOffersAllowed > 0 && (
          <View collapsable={false} onLayout={followOffers} pointerEvents={isLocked ? 'none' : 'auto'}>
            <BundleOfferChoiceView
              offersSectionList={offers.offersSectionList}
              onOfferSubmit={activation.submitBundleOffers}
              disableControls={isLocked}
            />
          </View>
        )}
        {usageData && (
          <View collapsable={false} pointerEvents={isLocked ? 'none' : 'auto'}>
            <HomeAddOnsCard
              addonList={content.addonList}
              internationalAddonsList={content.internationalAddonsList}
              isMainPlanExpired={!isUserPlanValid}
              manageAddonPress={actions.gotoManageAddons}
              subscribeToAddonPress={actions.subscribeToAddon}
            />
          </View>
        )}
        <TransferButtonsView
          hasProfile={Boolean(profile)}
          gotoDataTransfer={actions.gotoDataTransfer}
          gotoCreditTransfer={actions.gotoCreditTransfer}
        />
      </HomeBody>

      <HomePopups
        popups={popups}
        fee={resubscription.amountDue}
        onPay={resubscription.onPayHandler}
        offers={offers.offersSectionList}
        onOffersShown={offers.rememberOfferPromo}
        onOffersConfirm={showOfferChoice}
        gotoManageAddons={actions.gotoManageAddons}
        game={game}
        friends={friends}
      />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: COLOR_TIME_SLOT } });
