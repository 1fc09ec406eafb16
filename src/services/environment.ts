import { settings } from './settings';

export const DEV = 'DEV';
export const QA = 'QA';
export const UAT = 'UAT';
export const PROD = 'PROD';
export const Environments = { DEV, QA, UAT, PROD };

/** The back end that this build talks to. A misspelt setting matches none of the four. */
export const environment = (): string => settings.selectEnvironment;

export const baseUrlWso2 = settings.addresses.gateway;
export const keycloakBaseUrl = settings.addresses.identityServer;
export const movraWebviewUrl = settings.addresses.walletPage;

/** The first segment of a gateway address, by service. */
export const MICROSERVICES_ENUM = {
  user: 'user/',
  inventory: 'inventory/',
  master: 'master/',
  masterCached: 'master/cache/',
  otp: 'otp/',
  productcatalog: 'productcatalog/',
  productcatalogCached: 'productcatalog/cache/',
  matrixx: 'matrixx/',
  cart: 'cart/',
  promotion: 'promotion/',
  promotions: 'promotions/',
  delivery: 'delivery/',
  productorder: 'productorder/',
  mnp: 'mnp/',
  usagedetails: 'usagedetails/',
  myplan: 'myplan/',
  myplanCached: 'myplan/cache/',
  payment: 'payment/',
  paymentmanagement: 'paymentmanagement/',
  crm: 'crm/',
  kyc: 'kyc/',
  onboarding: 'onboarding/',
  voucher: 'voucher/',
  gamification: 'gamification/',
};

const API_VERSION = '1.0';

export const getAbsoluteApiUrl = (stem: string, path: string) => stem + API_VERSION + path;
