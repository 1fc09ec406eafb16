const { join } = require('node:path');
const config = require('../../metro.config');

// The packages are the app's own.
module.exports = {
  ...config,
  projectRoot: __dirname,
  watchFolders: [join(__dirname, '../..')],
  server: { ...config.server, unstable_serverRoot: __dirname },
};
