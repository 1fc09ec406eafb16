import { memo, useCallback, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { getInbox, type InboxMessage, markMessageRead, refreshInbox, removeMessage } from '@/services/inbox';
import type { ScreenProps } from '@/services/navigation';
import { NOTIFICATION_DETAIL } from '@/services/routes';
import { VOID } from '@/services/state/outcome';
import { attempt } from '@/services/state/tasks';
import { BORDER_DIVIDER, COLOR_WHITE, OFF_WHITE } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { alertFailure } from '@/ui/alertFailure';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { useNewest } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { GenericErrorRetryView } from '@/ui/screens/Notice';
import { SwipedRow } from '@/ui/SwipedRow';
import { pageStyles } from '../shared/pageStyles';
import { SettingsPage } from '../shared/SettingsPage';
import { checkForDeepLink, deliveryTime } from './messages';

declare module '@/services/navigation' {
  interface RouteParams {
    NOTIFICATION: { messages: InboxMessage[]; unreadCount: number };
  }
}

const { message: Unread, messageDisable: Read, exclamation: Mark, paymentSettings } = images.svgImages;

const Line = () => <View style={styles.line} />;

type RowProps = {
  message: InboxMessage;
  isFirst: boolean;
  isLast: boolean;
  onPress: (message: InboxMessage) => void;
  onDelete: (message: InboxMessage) => void;
};

const Row = memo(function Row({ message, isFirst, isLast, onPress, onDelete }: RowProps) {
  return (
    <SwipedRow
      action={<paymentSettings.PaymentSettingsDelete />}
      actionLabel={`${strings('voucher_delete')}: ${message.title}`}
      actionTestID={`delete-${message.messageId}`}
      onAction={() => onDelete(message)}
      style={[styles.row, isFirst && styles.first, isLast && styles.last]}
    >
      <View style={styles.sheet}>
        <AppTouchable
          onPress={() => onPress(message)}
          style={styles.message}
          testID={`message-${message.messageId}`}
        >
          <View style={styles.icon}>
            {message.isRead ? <Read /> : <Unread accessible aria-label={strings('spoken_unread')} />}
            {!!message.data && <Mark style={styles.mark} />}
          </View>
          <View style={styles.texts}>
            <AppText style={[pageStyles.text, styles.time]}>{deliveryTime(message)}</AppText>
            <AppText style={pageStyles.label}>{message.title}</AppText>
          </View>
        </AppTouchable>
      </View>
    </SwipedRow>
  );
});

/** The bell may be pressed before the messages have come, and then hands over none. */
const readMessages = attempt(async (_nothing: void) => {
  if (!getInbox()) await refreshInbox();
  const inbox = getInbox();
  if (!inbox) throw new Error('No inbox');
  return inbox.allMessages;
});

/** The inbox as it was when the bell was pressed, the last message first. */
export function Notification({ navigation, route }: ScreenProps<'NOTIFICATION'>) {
  const [messages, setMessages] = useState(() => [...route.params.messages].reverse());
  const [isKnown, setIsKnown] = useState(messages.length > 0 || !!getInbox());
  const load = useLoad(async () => (messages.length ? VOID : readMessages()), {
    onAnswer: all => {
      setMessages([...all].reverse());
      setIsKnown(true);
    },
    onError: () => {},
  });

  // The handlers stay the same, so that a row draws itself only for its own message.
  const onItemPressHandler = useCallback(
    (pressed: InboxMessage) => {
      setMessages(all => all.map(message => (message === pressed ? { ...message, isRead: true } : message)));
      const link = checkForDeepLink(pressed);
      if (!link) return navigation.navigate(NOTIFICATION_DETAIL, { notification: pressed });
      markMessageRead(pressed.messageId);
      appEventBus.emit(APP_EVENTS_ENUM.notificationDeeplink, link);
    },
    [navigation],
  );

  const newest = useNewest(messages);
  const onDeleteCardPress = useCallback(
    async (deleted: InboxMessage) => {
      const place = newest.current.indexOf(deleted);
      setMessages(all => all.filter(message => message !== deleted));
      if (await removeMessage(deleted.messageId)) return;
      setMessages(all => [...all.slice(0, place), deleted, ...all.slice(place)]);
      if (navigation.isFocused()) alertFailure();
    },
    [navigation, newest],
  );

  return (
    <SettingsPage title="app_notification_title" homeVisible isBusy={!isKnown && load.isBusy}>
      {!isKnown && !load.isBusy ? (
        <GenericErrorRetryView onRetry={load.reload} />
      ) : (
        <FlatList
          data={messages}
          keyExtractor={({ messageId }) => messageId}
          windowSize={7}
          bounces={false}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={pageStyles.content}
          ItemSeparatorComponent={Line}
          renderItem={({ item, index }) => (
            <Row
              message={item}
              isFirst={index === 0}
              isLast={index === messages.length - 1}
              onPress={onItemPressHandler}
              onDelete={onDeleteCardPress}
            />
          )}
        />
      )}
    </SettingsPage>
  );
}

const CURVE = normalize(20);

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  first: { borderTopStartRadius: CURVE, borderTopEndRadius: CURVE },
  last: { borderBottomStartRadius: CURVE, borderBottomEndRadius: CURVE },
  line: { height: 1, backgroundColor: BORDER_DIVIDER },
  sheet: { backgroundColor: COLOR_WHITE },
  message: { flexDirection: 'row', alignItems: 'center', gap: normalize(14), padding: normalize(16) },
  icon: {
    width: 46,
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 23,
    backgroundColor: OFF_WHITE,
  },
  mark: { position: 'absolute', top: 0, end: 0 },
  texts: { flex: 1 },
  time: { fontSize: normalize(13) },
});
