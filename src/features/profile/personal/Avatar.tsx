import { useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { IMAGE_TYPE_AVATAR, IMAGE_TYPE_CUSTOM, UPDATE_TYPE_PROFILE_IMAGE } from '@/services/constants/app';
import type { ScreenProps } from '@/services/navigation';
import { useAppSelector, useSlice } from '@/services/state/appState';
import { answered } from '@/services/state/outcome';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { alertFailure } from '@/ui/alertFailure';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { useLoad, useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { IconButton } from '../shared/IconButton';
import { pageStyles } from '../shared/pageStyles';
import { ProfilePicture } from '../shared/ProfilePicture';
import { SettingsPage } from '../shared/SettingsPage';
import { type Picture, readAvatars, savePicture } from '../state/avatar';
import { getProfileData } from '../state/profileApi';
import { choosePhoto, type PhotoSource } from './choosePhoto';

const { avtarBook, avtarCamera } = images.svgImages;

/** The choice of the profile picture: one of the avatars, or a photo. */
export function Avatar({ navigation }: ScreenProps<'AVATAR'>) {
  const { avatarList, isFetching } = useSlice('avatarReducer');
  const userId = useAppSelector(state => state.profileReducer.profile?.emailId);
  const avatars = useMemo(
    () => avatarList.map(id => ({ id, imageId: String(id), imageType: IMAGE_TYPE_AVATAR })),
    [avatarList],
  );

  useLoad(async () => (avatarList.length ? answered(avatarList) : readAvatars()), { onError: alertFailure });
  const update = useRequest(
    (picture: Picture) => savePicture({ ...picture, updateType: UPDATE_TYPE_PROFILE_IMAGE, userId }),
    {
      onAnswer: ({ imageId }) => {
        // The picture's address is made of its id.
        if (!imageId) getProfileData();
        navigation.goBack();
      },
      onError: alertFailure,
    },
  );

  const sendPhoto = async (source: PhotoSource) => {
    const profile_pic = await choosePhoto(source);
    if (profile_pic) update.send({ imageType: IMAGE_TYPE_CUSTOM, profile_pic });
  };

  return (
    <SettingsPage title="quick_access_menu_personal_settings_text">
      <ScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={pageStyles.content}
      >
        <AppText role="heading" style={[pageStyles.heading, pageStyles.centred, styles.title]}>
          {strings('avatar_title')}
        </AppText>
        <View style={styles.grid}>
          {avatars.map((avatar, index) => (
            <AppTouchable
              key={avatar.id}
              accessibilityLabel={`${strings('avatar_title')} ${index + 1}`}
              onPress={() => update.send({ imageType: IMAGE_TYPE_AVATAR, id: avatar.id })}
              style={styles.cell}
              testID={`avatar-${avatar.id}`}
            >
              <ProfilePicture profile={avatar} size={normalize(65)} />
            </AppTouchable>
          ))}
        </View>
        <IconButton
          text={strings('avatar_select_camera_roll')}
          icon={avtarBook}
          onPress={() => sendPhoto('library')}
          testID="avatarFromLibrary"
        />
        <IconButton
          text={strings('avatar_take_pic')}
          icon={avtarCamera}
          onPress={() => sendPhoto('camera')}
          testID="avatarFromCamera"
        />
      </ScrollView>
      <Loader loading={isFetching || update.isBusy} />
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: normalize(32), fontSize: normalize(25) },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '25%', alignItems: 'center', marginBottom: 37 },
});
