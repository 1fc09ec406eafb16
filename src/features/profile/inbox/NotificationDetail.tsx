import { ScrollView, StyleSheet, View } from 'react-native';
import { type InboxMessage, markMessageRead } from '@/services/inbox';
import type { ScreenProps } from '@/services/navigation';
import { COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { useOnMount } from '@/ui/hooks/timing';
import { pageStyles } from '../shared/pageStyles';
import { SettingsPage } from '../shared/SettingsPage';
import { deliveryTime } from './messages';

declare module '@/services/navigation' {
  interface RouteParams {
    NOTIFICATION_DETAIL: { notification: InboxMessage };
  }
}

const READ_AFTER = 1000;

export function NotificationDetail({ route }: ScreenProps<'NOTIFICATION_DETAIL'>) {
  const { notification } = route.params;
  // The timer outlives the screen: the list shows the message as read already.
  useOnMount(() => void setTimeout(() => markMessageRead(notification.messageId), READ_AFTER));

  return (
    <SettingsPage title="app_notification_title" homeVisible>
      <ScrollView contentContainerStyle={pageStyles.content}>
        <View style={styles.card}>
          <AppText role="heading" style={pageStyles.heading}>
            {notification.title}
          </AppText>
          <AppText style={[pageStyles.text, styles.time]}>{deliveryTime(notification)}</AppText>
          <AppText style={[pageStyles.text, pageStyles.apart]}>{notification.subtitle}</AppText>
        </View>
      </ScrollView>
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  card: { padding: normalize(22), borderRadius: normalize(20), backgroundColor: COLOR_WHITE },
  time: { fontSize: normalize(13) },
});
