import type { UserProfile } from '@/features/profile/state/profile';
import { strings } from '@/i18n/locale';
import { NoticeBox } from '../layout/NoticeBox';
import type { useStatusBanners } from './useStatusBanners';

type Props = ReturnType<typeof useStatusBanners> & { delivery: UserProfile['deliveryDetailsDTO'] };

/** What became of the subscriber's documents, and of a new SIM card. */
export const StatusBanners = (props: Props) => {
  const { kycBanner, isSimSwapShown, delivery } = props;
  const isDelivered = delivery?.status === 'DELIVERED';
  return (
    <>
      {kycBanner && (
        <NoticeBox
          title={strings(kycBanner.title)}
          text={strings(kycBanner.text)}
          onPress={props.onKycDetailsPress}
          testIds="HomeKyc"
        />
      )}
      {isSimSwapShown && (
        <NoticeBox
          title={strings('sim_swap')}
          text={strings(isDelivered ? 'order_in_progress' : 'sim_swap_delivery_info')}
          onPress={props.onSimSwapDetailsPress}
          testIds="HomeSimSwap"
        />
      )}
    </>
  );
};
