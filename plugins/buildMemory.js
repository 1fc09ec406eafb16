const { AndroidConfig } = require('expo/config-plugins');

/** With the memory that Expo's template gives to Gradle, the shrinker of a release can run out of it. */
module.exports = AndroidConfig.BuildProperties.createBuildGradlePropsConfigPlugin(
  [{ propName: 'org.gradle.jvmargs', propValueGetter: () => '-Xmx4096m -XX:MaxMetaspaceSize=1024m' }],
  'withBuildMemory',
);
