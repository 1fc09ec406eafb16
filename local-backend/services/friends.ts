import { gateway, get } from '../routes';

export const friends = gateway('myplan', [
  get('/cug/status', ({ me: { friends } }) => ({
    active: friends.active,
    availableTokens: friends.availableTokens,
  })),
  get('/cug/members', ({ me: { friends } }) => ({ members: friends.members })),
]);
