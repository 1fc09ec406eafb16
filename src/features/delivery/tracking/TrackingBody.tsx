import type { ReactNode } from 'react';
import { ActivityIndicator, Linking, ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { trackScreen } from '@/services/analytics';
import { isIos } from '@/services/device/platform';
import { logError } from '@/services/logger';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, extraImages, images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { useOnMount } from '@/ui/hooks/timing';
import { LeftToRight } from '@/ui/LeftToRight';
import { spokenWait } from '@/ui/loaders/spokenWait';
import { PAGE_MARGIN } from '@/ui/screens/ModalPage';
import { type Look, TextLink, texts, WideButton } from '../shared/looks';
import { CourierMap } from './CourierMap';
import { canBeChanged, type Progress } from './progress';

type Props = {
  look: Look;
  /** Absent until a record has been applied. */
  progress?: Progress;
  /** The last question for the record has failed. The next one follows by itself. */
  hasFailed: boolean;
  isInAppp?: boolean;
  renderSteps: (progress: Progress) => ReactNode;
  onReschedule: () => void;
  onCancel: () => void;
};

const { Driver, agentAvatar, mobile } = extraImages;
const { clock, location, whiteClock, locationNewWhite, AvatarDeliveryWhite, PhoneWhite } = images.svgImages;

const icons = {
  light: { date: clock, address: location, agent: agentAvatar, Phone: mobile },
  violet: { date: whiteClock, address: locationNewWhite, agent: AvatarDeliveryWhite, Phone: PhoneWhite },
};

const headings = [
  ['delivery_tracking_screen_header', 'delivery_tracking_screen_status'],
  ['delivery_tracking_screen_step2', 'delivery_substatus_driver_on_way'],
  ['delivery_status_driver_arrived', 'delivery_substatus_driver_arrived'],
] as const;

/** What both tracking screens show. Its wait is no dialog: the header and the way back must work meanwhile. */
export function TrackingBody(props: Props) {
  const { look, progress, hasFailed, isInAppp, renderSteps, onReschedule, onCancel } = props;
  useOnMount(() => void trackScreen(strings('screen_join_qelo_order_tracking')));

  if (!progress) {
    return (
      <View style={styles.waiting}>
        <View {...spokenWait(strings('loader_loading_message'))}>
          <ActivityIndicator size="large" color={texts[look].link.color} />
        </View>
        {hasFailed ? (
          <AppText role="alert" style={[texts[look].text, styles.centred]}>
            {strings('error_generic_message_later')}
          </AppText>
        ) : (
          <View style={styles.heading}>
            <AppText role="heading" style={[texts[look].title, styles.centred]}>
              {strings('order_heading_in_progress')}
            </AppText>
            <AppText style={[texts[look].text, styles.centred]}>
              {strings('order_subheading_in_progress')}
            </AppText>
          </View>
        )}
      </View>
    );
  }

  const isAtStart = progress.activeIndex === 0;
  const [title, subtitle] = headings[progress.activeIndex];
  const Reschedule = look === 'light' ? TextLink : WideButton;
  return (
    <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles[look]}>
      {isAtStart && look === 'light' && (
        <Driver width={normalize(244)} height={normalize(220)} style={styles.picture} />
      )}
      <View style={styles.heading} aria-live="polite">
        <AppText role="heading" style={texts[look].title} testID="ripTextId">
          {strings(title)}
        </AppText>
        <AppText style={texts[look].text} testID="ripSubTextId">
          {strings(subtitle)}
        </AppText>
      </View>
      {renderSteps(progress)}
      {isAtStart ? (
        <Schedule look={look} progress={progress} />
      ) : (
        <>
          <CourierMap progress={progress} look={look} isInAppp={isInAppp} />
          {progress.agent && <Agent look={look} {...progress.agent} />}
        </>
      )}
      {canBeChanged(progress) && (
        <View>
          <Reschedule
            look={look}
            text={strings('delivery_tracking_screen_reschedule')}
            onPress={onReschedule}
            testID="trackingRescheduleId"
          />
          <TextLink
            look={look}
            text={strings('delivery_tracking_screen_cancel')}
            onPress={onCancel}
            testID="trackingCancelId"
          />
        </View>
      )}
    </ScrollView>
  );
}

const Schedule = ({ look, progress }: { look: Look; progress: Progress }) => (
  <View style={[styles.schedule, look === 'light' && styles.narrow]}>
    <Fact
      look={look}
      Icon={icons[look].date}
      label={strings('delivery_tracking_screen_schedule')}
      value={progress.date}
      testIDs={['deliveryScheduleForId', 'deliveryScheduleForDateId', 'trackingIconId']}
    />
    <Fact
      look={look}
      Icon={icons[look].address}
      label={strings('delivery_tracking_screen_address')}
      value={progress.address}
      testIDs={['trackingDeliveryAddressId', 'trackingDeliveryAddressValId']}
    />
  </View>
);

const openDialPad = (number: string) =>
  Linking.openURL(`${isIos ? 'telprompt' : 'tel'}:${number.replace(/[^\d+]/g, '')}`).catch(logError);

function Agent({ look, name, mobile }: { look: Look; name: string; mobile: string }) {
  const { agent, Phone } = icons[look];
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Fact
          look={look}
          Icon={agent}
          label={strings('delivery_tracking_agent')}
          value={name}
          testIDs={['deliveryTrackingAgentText', 'deliveryTrackingAgentName']}
        />
      </View>
      {!!mobile && (
        <AppTouchable hitSlop={12} onPress={() => openDialPad(mobile)}>
          <LeftToRight style={styles.row}>
            <Phone width={20} height={18} />
            <AppText style={[texts[look].link, styles.phone]} testID="deliveryTrackingAgentPhone">
              {mobile}
            </AppText>
          </LeftToRight>
        </AppTouchable>
      )}
    </View>
  );
}

type FactProps = { look: Look; Icon: Drawing; label: string; value: string; testIDs: string[] };

const Fact = ({ look, Icon, label, value, testIDs: [labelId, valueId, iconId] }: FactProps) => (
  <View style={styles.row}>
    <View testID={iconId}>
      <Icon width={normalize(26)} height={normalize(26)} />
    </View>
    <View style={styles.words}>
      <AppText style={[texts[look].text, styles.label]} testID={labelId}>
        {label}
      </AppText>
      <AppText style={[texts[look].title, styles.value]} testID={valueId}>
        {value}
      </AppText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  waiting: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: normalize(24),
    padding: normalize(24),
  },
  centred: { textAlign: 'center' },
  light: { gap: normalize(20), padding: normalize(24), paddingBottom: TOP_UP_BUTTON_ROOM },
  violet: { gap: normalize(20), paddingHorizontal: PAGE_MARGIN, paddingBottom: normalize(20) },
  picture: { alignSelf: 'center' },
  heading: { gap: normalize(8) },
  schedule: { gap: normalize(14) },
  narrow: { alignSelf: 'center', width: '75%' },
  row: { flexDirection: 'row', alignItems: 'center', gap: normalize(10) },
  words: { flex: 1, gap: 2 },
  // An Arabic iPhone may show "+964" as "964+".
  phone: { writingDirection: 'ltr' },
  label: { fontFamily: Gilroy.Medium, fontSize: normalize(13), textAlign: 'left' },
  value: { fontSize: normalize(15), textAlign: 'left' },
});
