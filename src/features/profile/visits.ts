import type { Visits } from '@/services/visits';

const notification = {
  messageId: 'welcome',
  title: 'Welcome to Tazu',
  subtitle: 'Here you find what is new.',
  deliveryTimestamp: '2024-03-05T14:07:00',
  isRead: false,
  data: '{}',
};

export const visits: Visits = {
  NOTIFICATION: { params: { messages: [notification], unreadCount: 1 } },
  NOTIFICATION_DETAIL: { params: { notification } },
};
