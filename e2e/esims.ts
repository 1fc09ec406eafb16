import type { Phone } from './harness';

/** The operator offers eSIMs. Gives what a phone has stored that knew it before. */
export const offerEsims = (phone: Phone) => {
  const vars = { isEsimEnabled: true };
  phone.backend.steer({
    path: '/outside/variables',
    body: { response: [{ success: true, vars }] },
    always: true,
  });
  return { IS_ESIM_ENABLED: 'true', REMOTE_VARIABLES: JSON.stringify(vars) };
};
