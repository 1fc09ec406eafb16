import type { Phone } from './harness';

/** Taps the backdrop, once the sheet has come to rest. */
export const tapBesideSheet = (phone: Phone) => phone.find('Outside').click({ position: { x: 180, y: 20 } });
