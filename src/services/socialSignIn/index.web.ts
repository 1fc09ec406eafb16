import { GOOGLE_WEB_CLIENT_ID } from '../endpoints';
import { settings } from '../settings';
import { askOnPage, googleToken, readGoogleAccount, signInWithFacebook, withCallbacks } from './providers';
import type { ShowPage, SocialSignIn } from './types';

/** This page hands its address to the channel below and closes. */
const returnAddress = () => `${location.origin}/signed-in.html`;

const stateOf = (address: string) => /[?&#]state=([^&#]+)/.exec(address)?.[1];

const showPage: ShowPage = (page, _returnAddress) =>
  new Promise((resolve, reject) => {
    const opened = window.open(page, '_blank', 'width=500,height=650');
    if (!opened) return reject(new Error('The browser does not open the page'));

    const channel = new BroadcastChannel('signed-in');
    const end = (address?: string) => {
      clearInterval(watch);
      channel.close();
      resolve(address);
    };
    // Another tab may be signing in, too.
    channel.onmessage = ({ data }) => stateOf(data) === stateOf(page) && end(data);
    // The address may arrive a little after the page has gone.
    const watch = setInterval(() => opened.closed && setTimeout(end, 500), 500);
  });

export const loginWithGoogle: SocialSignIn['loginWithGoogle'] = withCallbacks(async () => {
  const token = await googleToken(showPage, GOOGLE_WEB_CLIENT_ID, returnAddress());
  return token ? readGoogleAccount(token) : undefined;
});

export const loginWithFacebook: SocialSignIn['loginWithFacebook'] = withCallbacks(() =>
  signInWithFacebook(showPage, returnAddress()),
);

/** Only a browser that plays an iPhone asks for it, and only in development is there a page that answers. */
export const loginWithApple: SocialSignIn['loginWithApple'] = withCallbacks(async () => {
  const answer = await askOnPage(showPage, settings.socialSignIn.apple.page, {
    clientId: 'tazu',
    redirectUri: returnAddress(),
    responseType: 'id_token',
    usePKCE: false,
  });
  return answer && { identityToken: answer.id_token, fullName: JSON.parse(answer.name || 'null') };
});
