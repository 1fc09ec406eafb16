import { appEventBus } from './appEventBus';

test('every listener hears an event before emit returns, in the order in which they came', () => {
  const heard: string[] = [];
  const first = (link: string) => heard.push(`first ${link}`);
  const once = (link: string) => {
    heard.push(`once ${link}`);
    appEventBus.removeListener('notificationDeeplink', once);
  };
  appEventBus.emit('notificationDeeplink', 'lost');
  appEventBus.on('notificationDeeplink', first);
  appEventBus.on('notificationDeeplink', once);
  appEventBus.on('notificationDeeplink', link => heard.push(`last ${link}`));

  appEventBus.emit('notificationDeeplink', 'a');
  appEventBus.emit('notificationDeeplink', 'b');
  expect(heard).toEqual(['first a', 'once a', 'last a', 'first b', 'last b']);

  appEventBus.removeAllListeners('notificationDeeplink');
  appEventBus.emit('notificationDeeplink', 'c');
  expect(heard).toHaveLength(5);
});
