import { BundleOfferPopupView } from '@/features/addons/shared/BundleOfferPopupView';
import { CinemaOfferSheet } from '@/features/addons/shared/CinemaOfferSheet';
import type { BundleOfferSection } from '@/features/catalogue/state/bundleOffers';
import {
  FriendsFamilyAddFriendsSheet,
  FriendsFamilyHowToSheet,
  FriendsFamilyPromoSheet,
} from '@/features/lineServices/shared/FriendsFamilySheets';
import type { useFriendsAndFamilyHomeScreen } from '@/features/lineServices/shared/useFriendsAndFamilyHomeScreen';
import { GamificationBottomSheet } from '@/features/rewards/shared/GamificationBottomSheet';
import { GamificationModal } from '@/features/rewards/shared/GamificationModal';
import type { useGamification } from '@/features/rewards/shared/useGamification';
import { strings } from '@/i18n/locale';
import { type Popup, POPUPS } from '@/services/constants/app';
import { useAppNavigation } from '@/services/navigation';
import { readRemoteVariables } from '@/services/remoteVariables';
import { HOME_ROUTE } from '@/services/routes';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import { PlanBalanceSheet } from '@/ui/sheets/PlanBalanceSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SuccessBottomSheet } from '@/ui/sheets/SuccessBottomSheet';
import type { usePopupHandler } from '@/ui/sheets/usePopupHandler';
import { goHomeAfterPurchase } from '../shared/afterPurchase';

export type Popups = ReturnType<typeof usePopupHandler>;

type Props = {
  popups: Popups;
  /** What the resubscription takes from the balance. */
  fee: number;
  onPay: () => void;
  offers: BundleOfferSection[];
  onOffersShown: () => void;
  onOffersConfirm: () => void;
  gotoManageAddons: () => void;
  game: ReturnType<typeof useGamification>;
  friends: ReturnType<typeof useFriendsAndFamilyHomeScreen>;
};

/** Everything that can open over the home screen, one at a time. */
export const HomePopups = (props: Props) => {
  const { popups, game, friends } = props;
  const { bindRef, closePopup, popupClosed, currentStatePopup } = popups;
  const { navigate } = useAppNavigation();

  const bind = (popup: Popup) => ({ ref: (sheet: SheetHandle | null) => bindRef(sheet, popup) });
  const backToHome = () => {
    popupClosed();
    navigate(HOME_ROUTE);
  };
  const endPurchase = () => {
    popupClosed();
    goHomeAfterPurchase({ navigate });
  };
  const buyCinemaTickets = () => {
    closePopup(POPUPS.VedizAruvurOffer, { emptyQueue: true });
    props.gotoManageAddons();
  };

  return (
    <>
      <GamificationBottomSheet
        {...bind(POPUPS.GamificationEnterPopup)}
        title={strings('gamification_bottom_sheet_title')}
        message={strings('gamification_bottom_sheet_message')}
        buttonText={strings('gamification_bottom_sheet_button_text')}
        buttonPress={game.onGamificationBottomSheetButtonPress}
        onOpen={game.onGamificationBottomSheetOpened}
        onClose={popupClosed}
      />
      <PlanBalanceSheet
        {...bind(POPUPS.PayNow)}
        amountDue={props.fee}
        onConfirm={props.onPay}
        close={() => closePopup(POPUPS.PayNow)}
        onClose={popupClosed}
      />
      <SuccessBottomSheet
        {...bind(POPUPS.TransactionConfirmation)}
        message={strings('plan_renewal_confirmation_text')}
        onClose={endPurchase}
      />
      <SuccessBottomSheet
        {...bind(POPUPS.BundleOfferActivated)}
        message={strings('offer_activation_successful_message')}
        onClose={backToHome}
      />
      <ErrorBottomSheet {...bind(POPUPS.SomethingWentWrong)} onClose={endPurchase} />
      <ErrorBottomSheet
        {...bind(POPUPS.OfferRedeemSomethingWentWrong)}
        message={strings('offer_activation_somethig_went_wrong_message')}
        onClose={popupClosed}
      />
      <ErrorBottomSheet
        {...bind(POPUPS.LowBalanceError)}
        message={strings('not_enough_balance')}
        onClose={popupClosed}
      />
      <FriendsFamilyAddFriendsSheet
        {...bind(POPUPS.FFAddFriends)}
        onAddYourFriendPress={friends.onAddYourFriendPress}
        onClose={friends.onAddFriendsPopupClosed}
      />
      <FriendsFamilyPromoSheet
        {...bind(POPUPS.FFPromo)}
        onActivateNowPress={friends.onActivateNowPress}
        onLearnMorePress={friends.onLearnMorePress}
        onNoThankYouPress={() => closePopup(POPUPS.FFPromo)}
        onClose={friends.onPromoModalClosed}
      />
      <FriendsFamilyHowToSheet {...bind(POPUPS.FFHowTo)} onClose={popupClosed} />
      <CinemaOfferSheet
        {...bind(POPUPS.VedizAruvurOffer)}
        amount={readRemoteVariables().VedizAruvurThresholdAmount}
        handleIraquiCinemaConfirm={buyCinemaTickets}
        onClose={popupClosed}
      />
      {currentStatePopup === POPUPS.BundleOfferPromo.key && (
        <BundleOfferPopupView
          offers={props.offers}
          onOpen={props.onOffersShown}
          onConfirmPress={props.onOffersConfirm}
          onClose={() => closePopup(POPUPS.BundleOfferPromo)}
        />
      )}
      {currentStatePopup === POPUPS.GamificationWebViewModal.key && (
        <GamificationModal url={game.gamificationUrl} onClose={game.onModalClose} />
      )}
    </>
  );
};
