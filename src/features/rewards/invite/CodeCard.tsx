import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { showAlert } from '@/services/device/alert';
import { writeClipboard } from '@/services/device/clipboard';
import { shareText } from '@/services/device/share';
import { getFormattedPrice } from '@/services/format/prices';
import { setTestIdParams } from '@/services/format/testIds';
import { getInviteFriendsCodeShare } from '@/services/format/texts';
import { logEventInUXCam } from '@/services/sessionRecording';
import { UxCamEvents } from '@/services/sessionRecording/events';
import {
  BOX_BORDER_COLOR,
  COLOR_NEW_BLACK,
  COLOR_TEXT,
  COLOR_TIME_SLOT,
  COLOR_WHITE,
  COLOR_YELLOWISH_GREEN,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { useLater } from '@/ui/hooks/timing';
import { CopyIcon } from '@/ui/icons';
import { card, currency, DashedLine } from './look';

const NOTE_STAYS = 3000;

const tell = (trouble: string) => showAlert(trouble, '', [{ text: strings('ok') }]);

type Props = { code: string; friendCount: number; credits?: number | null };

/** The code to copy or share, and what it has earned. */
export function CodeCard({ code, friendCount, credits }: Props) {
  const [isCopied, setIsCopied] = useState(false);
  const later = useLater();

  const copy = async (text: string) => {
    if (!(await writeClipboard(text))) return tell(strings('error_generic_message'));
    setIsCopied(true);
    later(() => setIsCopied(false), NOTE_STAYS);
  };
  const invite = async () => {
    logEventInUXCam(UxCamEvents.ReferInvite);
    const message = getInviteFriendsCodeShare(code);
    try {
      if (!(await shareText({ title: strings('invite_friends_share_title'), message }))) await copy(message);
    } catch (failure) {
      tell((failure as Error).message);
    }
  };

  return (
    <>
      <View style={styles.tear}>
        <View style={styles.notch} />
        <DashedLine style={styles.perforation} />
        <View style={styles.notch} />
      </View>
      <View style={[card.body, card.bottom, styles.card]}>
        <AppText style={styles.label} testID="InviteFriendsMainScreenRefferalCodeID">
          {strings('invite_friends_your_referral_code')}
        </AppText>
        <View style={styles.box}>
          <View style={styles.codeRow}>
            <AppText selectable style={styles.code} testID="InviteFriendsMainScreenCodeID">
              {code}
            </AppText>
            <AppTouchable
              {...setTestIdParams('copyReferralCodeId')}
              accessibilityLabel={strings('invite_friends_copy_code')}
              disabled={!code}
              style={styles.copy}
              onPress={() => copy(code)}
            >
              <CopyIcon size={normalize(24)} color={VIOLET_COLOR} />
            </AppTouchable>
          </View>
          {isCopied && (
            <AppText role="alert" style={styles.note} testID="copiedReferralMsg">
              {strings('invite_friends_referral_code_copied')}
            </AppText>
          )}
        </View>
        {friendCount > 0 && <Earnings friendCount={friendCount} credits={credits} />}
        <AppTouchable
          {...setTestIdParams('InviteFriendsMainScreenSendInvitationID')}
          disabled={!code}
          style={[styles.invite, !code && styles.inactive]}
          onPress={invite}
        >
          <AppText style={styles.inviteText} testID="InviteFriendsMainScreenInvitationID">
            {strings('invite_friends_invitation')}
          </AppText>
        </AppTouchable>
      </View>
    </>
  );
}

const Earnings = ({ friendCount, credits }: Omit<Props, 'code'>) => (
  <View style={styles.tiles}>
    <View style={styles.tile}>
      <AppText style={styles.figure} testID="InviteFriendsMainScreenListCountID">
        {friendCount}
      </AppText>
      <AppText style={styles.label} testID="InviteFriendsMainScreenlableFriendsID">
        {strings('invite_friends_lable_friends')}
      </AppText>
    </View>
    <View style={styles.tile}>
      <AppText style={styles.figure} testID="InviteFriendsMainScreenPriceID">
        {getFormattedPrice(credits)}
        <AppText style={styles.unit} testID="InviteFriendsMainScreenIqdID">{` ${currency()}`}</AppText>
      </AppText>
      <AppText style={styles.label} testID="InviteFriendsMainScreenLableCreditID">
        {strings('invite_friends_lable_credits')}
      </AppText>
    </View>
  </View>
);

const NOTCH = normalize(24);
const grey = { borderRadius: normalize(12), backgroundColor: COLOR_TIME_SLOT };

const styles = StyleSheet.create({
  tear: { flexDirection: 'row', height: NOTCH, backgroundColor: COLOR_WHITE, overflow: 'hidden' },
  notch: {
    width: NOTCH,
    marginHorizontal: -NOTCH / 2,
    borderRadius: NOTCH / 2,
    backgroundColor: COLOR_TIME_SLOT,
  },
  perforation: { flex: 1, marginHorizontal: NOTCH * 0.75 },
  card: { gap: normalize(12), paddingTop: normalize(8), paddingBottom: normalize(20) },
  label: { fontFamily: Gilroy.Medium, fontSize: normalize(13), color: COLOR_TEXT, textAlign: 'center' },
  box: { ...grey, overflow: 'hidden' },
  codeRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: normalize(56) },
  code: {
    flexShrink: 1,
    paddingStart: normalize(12),
    fontFamily: Gilroy.ArabicEnglishBold,
    fontSize: normalize(26),
    color: COLOR_NEW_BLACK,
  },
  copy: { padding: normalize(12) },
  note: {
    padding: normalize(6),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(12),
    color: COLOR_NEW_BLACK,
    backgroundColor: COLOR_YELLOWISH_GREEN,
    textAlign: 'center',
  },
  tiles: { flexDirection: 'row', gap: normalize(12) },
  tile: { ...grey, flex: 1, alignItems: 'center', justifyContent: 'center', padding: normalize(10) },
  figure: { fontFamily: Gilroy.Bold, fontSize: normalize(20), color: VIOLET_COLOR, textAlign: 'center' },
  unit: { fontFamily: Gilroy.Semibold, fontSize: normalize(12), color: VIOLET_COLOR },
  invite: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: normalize(45),
    borderRadius: normalize(28),
    backgroundColor: VIOLET_COLOR,
  },
  inactive: { backgroundColor: BOX_BORDER_COLOR },
  inviteText: { fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: COLOR_WHITE },
});
