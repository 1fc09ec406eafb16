import { startBackend } from './backend';

const port = Number(process.env.EXPO_PUBLIC_LOCAL_BACKEND_PORT || 4180);

startBackend({
  port,
  onRefusal: ({ method, path, refusal }) =>
    console.warn(`Local backend refused ${method} ${path}: ${refusal}`),
});
