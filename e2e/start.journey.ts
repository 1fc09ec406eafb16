import assert from 'node:assert/strict';
import { journey } from './harness';

journey('a cold start fetches a guest token and shows the first screen', async phone => {
  await phone.open();
  await phone.sees('Join us now!');

  const [request] = phone.backend.received('openid-connect/token');
  assert.equal(request.status, 200);
  assert.match(request.body, /grant_type=client_credentials&client_id=app-client/);
});
