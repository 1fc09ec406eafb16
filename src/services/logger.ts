import { environment, PROD, UAT } from './environment';

export const isLogging = () => environment() !== UAT && environment() !== PROD;

export const logMsg = (...details: unknown[]) => {
  if (isLogging()) console.log(...details);
};

export const logInfo = (...details: unknown[]) => {
  if (isLogging()) console.info(...details);
};

export const logError = (...details: unknown[]) => {
  if (isLogging()) console.error(...details);
};
