import { asTimePasses } from '../additions';
import { FRIENDS } from '../addons';
import { refuse } from '../answers';
import { json, listOf, text } from '../fields';
import { hints } from '../hints';
import type { Member } from '../person';
import { gateway, get, post, put } from '../routes';
import type { State } from '../state';
import { subscriberOf } from '../transfers';

const MOST_MEMBERS = 5;
const TOKENS = 5;

// Wherever the add-on was bought, the group begins with it.
asTimePasses.push(({ friends, addons }) => {
  if (friends.active || !addons.some(({ item }) => item === FRIENDS)) return;
  Object.assign(friends, { active: true, availableTokens: TOKENS });
});

const newMember = (state: State, msisdn: string): Member => {
  const { firstName, lastName } = subscriberOf(state, msisdn) ?? refuse(400, `${msisdn} is no subscriber`);
  return { msisdn, name: encodeURIComponent(`${firstName} ${lastName}`), status: 'ACTIVE' };
};

export const friends = gateway('myplan', [
  get('/cug/status', ({ me: { friends } }) => ({
    active: friends.active,
    availableTokens: friends.availableTokens,
  })),
  get('/cug/members', ({ me: { friends } }) => ({
    members: friends.members.length ? friends.members : null,
  })),

  // Each new member costs a token; a removal is free.
  put('/cug/members', json({ memberMsisdns: listOf(text) }), ({ state, me, body: { memberMsisdns } }) => {
    const { friends } = me;
    if (!friends.active) refuse(409, 'the line has no group');
    if (memberMsisdns.length > MOST_MEMBERS) refuse(400, 'too many members');
    if (new Set([me.phoneNo, ...memberMsisdns]).size <= memberMsisdns.length)
      refuse(400, 'a number comes twice');
    const members = memberMsisdns.map(
      msisdn => friends.members.find(known => known.msisdn === msisdn) ?? newMember(state, msisdn),
    );
    const cost = members.filter(member => !friends.members.includes(member)).length;
    if (cost > friends.availableTokens) refuse(400, 'too few tokens');
    Object.assign(friends, { members, availableTokens: friends.availableTokens - cost });
    return { members };
  }),
]);

export const membership = gateway('user', [
  post('/user/check-membership', json({ msisdn: text }), ({ state, body }) => ({
    tazuMember: Boolean(subscriberOf(state, body.msisdn)),
  })),
  post('/user/invite', json({ inviteeIdentifier: text }), ({ state, body }) =>
    subscriberOf(state, body.inviteeIdentifier) ? refuse(409, 'a subscriber needs no invitation') : {},
  ),
]);

export const friendHints = hints('Friends and family', [
  ['the number of a subscriber', 'joins the list; any other is offered an invitation'],
]);
