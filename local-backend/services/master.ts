import { gateway, get } from '../routes';

const keys = {
  zendeskClientId: 'local-client',
  zendeskAppId: 'local-app',
  zendeskClientId_guestUser: 'local-guest-client',
  zendeskAppId_guestUser: 'local-guest-app',
  zendeskKey: 'local-key',
  zendeskURL: 'https://help.example.com',
  UXCAM: 'localrecording0',
};

export const cachedMasterData = gateway('master/cache', [
  get('/master/securekey', () => Object.entries(keys).map(([keyName, keyValue]) => ({ keyName, keyValue }))),
  get('/master/app/update', () => ({
    showAppUpdate: 'false',
    appVersion: '1.0.0',
    forceUpdate: 'false',
    updateUrlIos: 'https://apps.example.com/ios',
    updateUrlAndroid: 'https://apps.example.com/android',
  })),
]);
