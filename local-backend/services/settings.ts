import { profileAnswer, usageAnswer } from '../additions';
import { answer, refuse } from '../answers';
import { AVATAR_IDS, avatarPicture } from '../avatars';
import { isRightCode, sendCode, useUpCode } from '../codes';
import { anyText, anything, flag, json, multipart, oneOf, optional, record, text } from '../fields';
import { mine, type Person, trait } from '../person';
import { gateway, get, post, put, site, type Service } from '../routes';

/** What a subscriber has set. The name is percent-encoded, as it came. */
export const chosen = trait(() => ({
  profile: {} as { imageId?: string; imageType?: string; displayName?: string; notification?: object },
  photo: undefined as Buffer | undefined,
  payGoServices: 'LclVoice,LclSMS,LclVAS',
}));

profileAnswer.add(person => ({
  userId: person.user,
  iamUserId: `iam-${person.user}`,
  ...chosen(person).profile,
}));
usageAnswer.add(person => ({ payGoServices: chosen(person).payGoServices }));

const notFound = () => answer(404, { status: 'NOT_FOUND' });
const wrongCode = () => answer(400, { status: 'OTP_MISMATCH' });
const byAddress = (id: string, me: Person) => id === me.emailId || refuse(403, `"${id}" is not his address`);

const update = multipart({
  image: optional(anything),
  id: optional(oneOf(...AVATAR_IDS)),
  type: optional(oneOf('AVATAR', 'CUSTOM')),
  pseudo: optional(anyText),
  userId: text,
});
const PARTS = { AVATAR: 'id,type,userId', CUSTOM: 'image,type,userId', name: 'pseudo,userId' };

const alerts = record({
  referals: flag,
  user_alert: flag,
  renewal_alert: flag,
  plan_expiry_alerts: flag,
  top_up_and_payment: flag,
});

export const personalSettings = gateway('user', [
  post('/users/profile', update, async ({ me, body }) => {
    const { image, id, type, pseudo, userId } = body;
    byAddress(userId, me);
    const parts = PARTS[type ?? 'name'];
    if (Object.keys(body).join() !== parts) refuse(400, `the parts must be ${parts}`);
    if (image && image.type !== 'image/jpeg') refuse(400, 'a JPEG file wanted');

    if (image) chosen(me).photo = Buffer.from(await image.arrayBuffer());
    const change = type ? { imageId: id ?? `photo-${me.phoneNo}`, imageType: type } : { displayName: pseudo };
    return Object.assign(chosen(me).profile, change);
  }),

  get('/users/image/{0}', ({ me }) => {
    const { photo } = chosen(me);
    return photo ? answer(200, photo, { 'content-type': 'image/jpeg' }) : notFound();
  }),

  put(
    '/user/notification',
    json({ userid: text, emailId: text, isActive: oneOf(true), notification: alerts }),
    ({ me, body }) => {
      mine(body.userid, me);
      byAddress(body.emailId, me);
      chosen(me).profile.notification = body.notification;
      return body;
    },
  ),
]);

export const emailChange = gateway('user', [
  post('/user/sms/otp?msisdn={0}', ({ state, me, params: [msisdn] }) => {
    mine(msisdn, me);
    sendCode(state, msisdn);
    return {};
  }),

  // The code by SMS serves until the change is made, so that the second code can be sent again.
  post(
    '/user/email/otp?msisdn={0}&email={1}&smsOtp={2}&template=ChangeEmail&userId={3}',
    ({ state, me, params }) => {
      const [msisdn, email, smsOtp, userId] = params;
      [msisdn, userId].forEach(id => mine(id, me));
      if (!isRightCode(state, msisdn, smsOtp)) return wrongCode();
      sendCode(state, email);
      return {};
    },
  ),

  put(
    '/user/email',
    json({ emailOtp: text, msisdn: text, newEmail: text, oldEmail: text, userId: text }),
    ({ state, me, body }) => {
      const { emailOtp, msisdn, newEmail, oldEmail, userId } = body;
      [msisdn, userId].forEach(id => mine(id, me));
      if (oldEmail !== me.emailId || !isRightCode(state, newEmail, emailOtp)) return wrongCode();
      if (state.find(newEmail)) return answer(409, { status: 'USER_ALREADY_EXISTS' });
      [msisdn, newEmail].forEach(address => useUpCode(state, address));
      me.emailId = newEmail;
      return {};
    },
  ),
]);

export const avatarList = gateway('master/cache', [get('/master/avatars', () => AVATAR_IDS)]);

export const avatarPictures = gateway('master', [
  get('/master/avatars/image/{0}', ({ params: [id] }) =>
    AVATAR_IDS.includes(id) ? answer(200, avatarPicture(id), { 'content-type': 'image/png' }) : notFound(),
  ),
]);

export const aboutText: Service = {
  ...site('/gateway', [
    get('/master/abouttext?language={0}', () => ({ aboutText: 'A line of your own making.' })),
  ]),
  needsToken: true,
};

const SELECTION =
  /^(LclVoice,)?(LclSMS,)?(IntlVoice,)?(IntlSMS,)?(RoamVoice,)?(RoamSMS,)?(RoamData,)?LclVAS$/;

export const payAsYouGo = gateway('myplan', [
  put(
    '/my-plan/subscription?msisdn={0}&payGoServices={1}',
    json({}),
    ({ me, params: [msisdn, selection] }) => {
      mine(msisdn, me);
      if (!SELECTION.test(selection)) refuse(400, `"${selection}" is no selection of services`);
      chosen(me).payGoServices = selection;
      return { _resultCode: 0 };
    },
  ),
]);
