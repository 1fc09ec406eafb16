import type { Phone } from './harness';

/** Lets the operator offer eSIMs, and gives what a phone has stored that knows of them already. */
export const offerEsims = (phone: Phone) => {
  const vars = { isEsimEnabled: true };
  phone.backend.steer({
    path: '/outside/variables',
    body: { response: [{ success: true, vars }] },
    always: true,
  });
  return { IS_ESIM_ENABLED: 'true', REMOTE_VARIABLES: JSON.stringify(vars) };
};
