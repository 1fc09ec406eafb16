// Bundles the scripts for both kinds of phone.
import { run } from './run';

run(
  {
    line: 'expo export -p android -p ios --source-maps --output-dir build/phones',
    env: { EXPO_PUBLIC_ENVIRONMENT: 'DEV' },
  },
  true,
).then(({ succeeded }) => process.exit(succeeded ? 0 : 1));
