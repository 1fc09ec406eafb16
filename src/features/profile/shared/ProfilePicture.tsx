import { useMemo } from 'react';
import { getProfileImageUrl } from '@/services/endpoints';
import { getAuthenticationToken } from '@/services/identity/tokens';
import { images } from '@/theme/images';
import { ProgressImage } from '@/ui/ProgressImage';
import type { UserProfile } from '../state/profile';

const sourceOf = (profile: UserProfile | null) =>
  profile?.imageId
    ? { uri: getProfileImageUrl(profile), headers: { Authorization: `Bearer ${getAuthenticationToken()}` } }
    : images.user;

/** An avatar or a photo in a circle. A photo has a new address each time, so it is asked for once a record. */
export function ProfilePicture({ profile, size }: { profile: UserProfile | null; size: number }) {
  const source = useMemo(() => sourceOf(profile), [profile]);
  const circle = { width: size, height: size, borderRadius: size / 2, overflow: 'hidden' } as const;
  return <ProgressImage source={source} style={circle} resizeMode="cover" />;
}
