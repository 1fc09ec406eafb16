import { localBackend } from './localBackend';

const env = process.env;

/**
 * What a build is told from outside: `.env.example` explains each setting.
 * Every variable is written out in full, because the bundler puts its value in place of the name.
 */
export const settings = {
  selectEnvironment: env.EXPO_PUBLIC_ENVIRONMENT || 'DEV',

  addresses: {
    DEV: {
      gateway: env.EXPO_PUBLIC_DEV_GATEWAY || `${localBackend}gateway/`,
      identityServer: env.EXPO_PUBLIC_DEV_IDENTITY_SERVER || `${localBackend}keycloak/`,
      walletPage: env.EXPO_PUBLIC_DEV_WALLET_PAGE || `${localBackend}wallet/transaction/pay?id={0}`,
    },
    QA: {
      gateway: env.EXPO_PUBLIC_QA_GATEWAY || '',
      identityServer: env.EXPO_PUBLIC_QA_IDENTITY_SERVER || '',
      walletPage: env.EXPO_PUBLIC_QA_WALLET_PAGE || '',
    },
    UAT: {
      gateway: env.EXPO_PUBLIC_UAT_GATEWAY || '',
      identityServer: env.EXPO_PUBLIC_UAT_IDENTITY_SERVER || '',
      walletPage: env.EXPO_PUBLIC_UAT_WALLET_PAGE || '',
    },
    PROD: {
      gateway: env.EXPO_PUBLIC_PROD_GATEWAY || '',
      identityServer: env.EXPO_PUBLIC_PROD_IDENTITY_SERVER || '',
      walletPage: env.EXPO_PUBLIC_PROD_WALLET_PAGE || '',
    },
  },
};
