import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { UPDATE_TYPE_PROFILE_PSEDUO } from '@/services/constants/app';
import {
  COLOR_CHANGE_PSEDUO_BORDER,
  COLOR_WHITE,
  SETTINGS_SUB_TEXT_COLOR,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { alertFailure } from '@/ui/alertFailure';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { useRequest } from '@/ui/hooks/useRequest';
import { CheckCircleIcon, CrossCircleIcon } from '@/ui/icons';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { Loader } from '@/ui/loaders/Loader';
import { pageStyles } from '../shared/pageStyles';
import { registerSetting } from '../shared/telling';
import { saveDisplayName } from '../state/avatar';
import { decodeName } from '../state/displayName';
import type { UserProfile } from '../state/profile';

const { editSVG: EditIcon } = images.svgImages;

/** The name by which the app greets, and the box in which it is changed. */
export function DisplayName({ profile }: { profile: UserProfile | null }) {
  const name = decodeName(profile?.displayName);
  const [isEditing, setIsEditing] = useState(false);
  const [typed, setTyped] = useState<string>();
  const displayName = typed ?? name;

  const update = useRequest(saveDisplayName, {
    onAnswer: answer => {
      setTyped(undefined);
      trackEvent(strings('event_pseudo_change'));
      registerSetting({ Pseudo: decodeName(answer.displayName) });
    },
    // What was typed stays for the next try.
    onError: alertFailure,
  });

  const onPseduoSave = () => {
    if (!displayName) return;
    setIsEditing(false);
    update.send({ updateType: UPDATE_TYPE_PROFILE_PSEDUO, displayName, userId: profile?.emailId });
  };
  const onPseduoCancel = () => {
    setIsEditing(false);
    setTyped(undefined);
  };

  return (
    <>
      <AppText style={[pageStyles.heading, pageStyles.centred, styles.name]} testID="displayName">
        {name}
      </AppText>
      {isEditing ? (
        <View style={[styles.row, styles.box]}>
          <TextInputField
            autoFocus
            maxLength={25}
            value={displayName}
            onChangeText={setTyped}
            onSubmitEditing={onPseduoSave}
            returnKeyType="done"
            accessibilityLabel={strings('personal_setting_change_psedudo')}
            textStyle={styles.input}
            testId="nameInput"
          />
          <AppTouchable
            onPress={onPseduoCancel}
            hitSlop={4}
            accessibilityLabel={strings('cancel')}
            style={styles.icon}
            testID="nameCancel"
          >
            <CrossCircleIcon size={18} color={SETTINGS_SUB_TEXT_COLOR} />
          </AppTouchable>
          <AppTouchable
            onPress={onPseduoSave}
            hitSlop={4}
            accessibilityLabel={strings('personal_settings_submit')}
            style={styles.icon}
            testID="nameSave"
          >
            <CheckCircleIcon size={18} color={VIOLET_COLOR} />
          </AppTouchable>
        </View>
      ) : (
        <AppTouchable style={styles.row} onPress={() => setIsEditing(true)} testID="nameEdit">
          <EditIcon width={18} height={18} />
          <AppText style={styles.change}>{strings('personal_setting_change_psedudo')}</AppText>
        </AppTouchable>
      )}
      <Loader loading={update.isBusy} />
    </>
  );
}

const styles = StyleSheet.create({
  name: { marginTop: normalize(14), marginBottom: normalize(6) },
  row: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center', height: 40 },
  box: {
    width: 180,
    paddingStart: 8,
    borderWidth: 2,
    borderColor: COLOR_CHANGE_PSEDUO_BORDER,
    borderRadius: 8,
    backgroundColor: COLOR_WHITE,
  },
  input: { flex: 1, minWidth: 0, height: 36, borderBottomWidth: 0, fontFamily: Gilroy.Medium },
  icon: { paddingHorizontal: 5, paddingVertical: 9 },
  change: { marginStart: 8, fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: VIOLET_COLOR },
});
