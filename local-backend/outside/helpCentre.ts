import { answer, page } from '../answers';
import { get, post, remove, site } from '../routes';

const articles = [
  { label: 'onboarding', title: 'How do I get a Tazu line?' },
  { label: 'onboarding', title: 'When does my SIM card arrive?' },
  { label: 'main', title: 'How do I change my plan?' },
  { label: 'main', title: 'How do I top up?' },
];

const list = ({ query }: { query: Record<string, string> }) => {
  const shown = articles.filter(({ label }) => !query.label_names || label === query.label_names);
  return page(`<h1>Help centre</h1><ul>${shown.map(({ title }) => `<li>${title}</li>`).join('')}</ul>`);
};

const take = () => ({});

export const helpCentre = site('/outside/help-centre', [
  get('/hc', list),
  get('/hc/{0}', list),
  get('/hc/{0}/articles/{1}', () => page('<h1>How do I delete my account?</h1>')),
  post('/access/sdk/jwt', take),
  post('/access/sdk/anonymous', take),
  remove('/api/mobile/push_notification_devices/{0}', () => answer(200, {})),
]);
