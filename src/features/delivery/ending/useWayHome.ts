import { getProfileData } from '@/features/profile/state/profileApi';
import { useAppNavigation } from '@/services/navigation';
import { HOME_ROUTE } from '@/services/routes';
import { useRequest } from '@/ui/hooks/useRequest';

/** Goes home once the profile has been read again, or could not be: its banners tell of the order. */
export function useWayHome() {
  const navigation = useAppNavigation();
  const goHome = () => navigation.navigate(HOME_ROUTE);
  return useRequest(getProfileData, { onAnswer: goHome, onError: goHome });
}
