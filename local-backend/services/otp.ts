import { answer, refuse } from '../answers';
import { isRightCode } from '../codes';
import { json, optional, text } from '../fields';
import { gateway, post } from '../routes';

export const otp = gateway('otp', [
  post(
    '/otp/validate',
    json({ email: optional(text), mobileNumber: optional(text), otp: text }),
    ({ state, body: { email, mobileNumber, otp } }) => {
      const address = email ?? mobileNumber ?? refuse(400, 'neither an e-mail address nor a number');
      return isRightCode(state, address, otp) ? {} : answer(400, { status: 'OTP_MISMATCH' });
    },
  ),
]);
