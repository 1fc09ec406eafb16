const { withMainApplication } = require('expo/config-plugins');
const replace = require('./replace');

const END_OF_HOST = '        }\n    )\n';

/**
 * When the app's scripts start afresh, Android's storage kit closes its database, even in the middle of a write. That
 * write keeps it locked, and the kit deletes what it cannot open: all that the app has stored. With one more reference
 * before each closing the database stays open, and the write ends as usual.
 */
module.exports = config =>
  withMainApplication(config, project => {
    replace(
      project,
      END_OF_HOST,
      `        }
    ).apply {
      addBeforeDestroyListener {
        com.reactnativecommunity.asyncstorage.ReactDatabaseSupplier
          .getInstance(applicationContext).get().acquireReference()
      }
    }
`,
    );
    return project;
  });
