import type { Phone } from './harness';
import { insideApp } from './insideApp';

/** Opens a screen to which no screen leads yet. */
export const openScreen = (phone: Phone, route: string) =>
  insideApp(phone, ({ navigation }, name) => navigation.navigate(name), route);
