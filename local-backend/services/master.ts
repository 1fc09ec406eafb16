import { gateway, get } from '../routes';

const keys = {
  zendeskClientId: 'local-client',
  zendeskAppId: 'local-app',
  zendeskClientId_guestUser: 'local-guest-client',
  zendeskAppId_guestUser: 'local-guest-app',
  zendeskKey: 'local-key',
  UXCAM: 'localrecording0',
};

export const cachedMasterData = gateway('master/cache', [
  get('/master/securekey', ({ headers }) => {
    const zendeskURL = `http://${headers.host}/outside/help-centre`;
    return Object.entries({ ...keys, zendeskURL }).map(([keyName, keyValue]) => ({ keyName, keyValue }));
  }),
  get('/master/app/update', () => ({
    showAppUpdate: 'false',
    appVersion: '1.0.0',
    forceUpdate: 'false',
    updateUrlIos: 'https://apps.example.com/ios',
    updateUrlAndroid: 'https://apps.example.com/android',
  })),
]);
