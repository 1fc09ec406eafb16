import { createAction } from '@reduxjs/toolkit';
import {
  IMAGE_TYPE_CUSTOM,
  UPDATE_TYPE_PROFILE_IMAGE,
  type UPDATE_TYPE_PROFILE_PSEDUO,
} from '@/services/constants/app';
import { GET_AVATAR, UPDATE_PROFILE_IMAGE } from '@/services/endpoints';
import { appendFile } from '@/services/gateway/appendFile';
import { at, gateway, list } from '@/services/gateway/gateway';
import { lastingSlice, slice } from '@/services/state/slice';
import { asking, lasting, latest, send, watcher, withFailure } from '@/services/state/tasks';
import { encodeName } from './displayName';

type AvatarId = string | number;

export const getAvatar = createAction('ACTION_AVATAR_REQUEST');
const avatarResponse = createAction<AvatarId[]>('ACTION_AVATAR_RESPONSE');
const avatarError = createAction<unknown>('ACTION_AVATAR_ERROR');

type Avatars = { isFetching: boolean; avatarList: AvatarId[]; error: unknown };
const noAvatars: Avatars = { isFetching: false, avatarList: [], error: null };

/** The pictures from which everybody may choose. */
export const avatarReducer = lastingSlice(noAvatars, on => {
  on(getAvatar, { isFetching: true, error: null });
  on(avatarResponse, avatarList => ({ isFetching: false, avatarList }));
  on(avatarError, error => ({ isFetching: false, error }));
});

const avatar = (_nothing: void) => list<AvatarId>(gateway.get(at('masterCached', GET_AVATAR)));

export const avatarWatcherSaga = watcher(
  lasting.latest<void>(getAvatar, send(avatar, avatarResponse, withFailure(avatarError))),
);

export const readAvatars = asking<void, AvatarId[], unknown>(getAvatar, avatarResponse, avatarError);

/** An avatar's `id`, or the file of a photo. In both updates the user id is the e-mail address. */
export type Picture = { imageType: string; id?: AvatarId; profile_pic?: string };
type PictureUpdate = Picture & { updateType: typeof UPDATE_TYPE_PROFILE_IMAGE; userId?: string };
type NameUpdate = { updateType: typeof UPDATE_TYPE_PROFILE_PSEDUO; displayName: string; userId?: string };
type PictureAnswer = { imageId?: string; imageType?: string; userAvatarImage: string };

export const setProfileImage = createAction<PictureUpdate>('ACTION_UPLOAD_AVATAR_REQUEST');
export const profileImageResponse = createAction<PictureAnswer>('ACTION_UPLOAD_AVATAR_RESPONSE');
export const updatePseudoText = createAction<NameUpdate>('ACTION_UPDATE_PSEUDO_ACTION');
export const pseudoResponse = createAction<{ displayName: string }>('ACTION_UPDATE_PSEDUO_RESPONSE_ACTION');
const updateError = createAction<unknown>('ACTION_UPLOAD_AVATAR_ERROR');
export const clearUpdateProfileData = createAction('ACTION_UPLOAD_AVATAR_CLEAR_DATA');

type Update = { updating: boolean; updateResponse: object | null; error: unknown };
const idle: Update = { updating: false, updateResponse: null, error: null };

/** A change of the picture or of the display name. */
export const updateProfileImageReducer = slice(idle, on => {
  on(setProfileImage, { updating: true, error: null });
  on(updatePseudoText, { updating: true, error: null });
  on(profileImageResponse, updateResponse => ({ updating: false, updateResponse }));
  on(pseudoResponse, updateResponse => ({ updating: false, updateResponse }));
  on(updateError, error => ({ updating: false, error }));
  on(clearUpdateProfileData, idle);
});

/** The service reads the parts in this order. */
const updateImage = async (update: PictureUpdate | NameUpdate) => {
  const form = new FormData();
  if (update.updateType === UPDATE_TYPE_PROFILE_IMAGE) {
    const photo = { uri: update.profile_pic ?? '', name: 'profile_pic.jpg', type: 'image/jpeg' };
    if (update.imageType === IMAGE_TYPE_CUSTOM) await appendFile(form, 'image', photo);
    else form.append('id', String(update.id));
    form.append('type', update.imageType);
  } else form.append('pseudo', encodeName(update.displayName));
  form.append('userId', update.userId ?? '');

  const headers = { 'Content-Type': 'multipart/form-data' };
  const { data } = await gateway.post(at('user', UPDATE_PROFILE_IMAGE), form, { headers });
  return typeof data === 'object' ? data : null;
};

const sendPicture = async (update: PictureUpdate) => ({
  ...(await updateImage(update)),
  userAvatarImage: update.profile_pic ?? String(update.id),
});
const sendName = async (update: NameUpdate) => ({
  ...(await updateImage(update)),
  displayName: update.displayName,
});

export const updateProfileImageWatcherSaga = watcher(
  latest(setProfileImage, send(sendPicture, profileImageResponse, withFailure(updateError))),
  latest(updatePseudoText, send(sendName, pseudoResponse, withFailure(updateError))),
);

export const savePicture = asking(setProfileImage, profileImageResponse, updateError);
export const saveDisplayName = asking(updatePseudoText, pseudoResponse, updateError);
