// What the native projects need and no library's own plugin does.
const { mkdirSync, writeFileSync } = require('node:fs');
const { withDangerousMod } = require('expo/config-plugins');
const { withNotificationsAndroid } = require('expo-notifications/plugin/build/withNotificationsAndroid');
const { withNotificationsIOS } = require('expo-notifications/plugin/build/withNotificationsIOS');
const withAnalytics = require('rn-pendo-sdk/app.plugin');
const { withAndroidProjectGradle: withAnalyticsRepository } = require('rn-pendo-sdk/plugin/build/withPendoAndroid');

/** iOS plays no MP3, and Android takes one file of each name only. */
function withNotifications(config, { icon, sounds }) {
  const soundsAs = (kind) => sounds.filter((path) => path.endsWith(kind));
  withNotificationsAndroid(config, { icon, sounds: soundsAs('.mp3') });
  return withNotificationsIOS(config, { sounds: soundsAs('.wav'), enableBackgroundRemoteNotifications: true });
}

/** Without a scheme nothing is added that other applications could open. */
const withAnalyticsOf = (config, scheme) =>
  scheme
    ? withAnalytics(config, { 'android-scheme': scheme, 'ios-scheme': scheme })
    : withAnalyticsRepository(config, {});

/** Lets Android's release build reach these hosts without encryption. The other builds reach every host. */
const withOpenHosts = (config, hosts) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const folder = `${project.modRequest.platformProjectRoot}/app/src/release`;
      const domains = hosts.map((host) => `<domain>${host}</domain>`).join('');
      mkdirSync(`${folder}/res/xml`, { recursive: true });
      writeFileSync(
        `${folder}/res/xml/open_hosts.xml`,
        `<network-security-config>
  <domain-config cleartextTrafficPermitted="true">${domains}</domain-config>
</network-security-config>
`,
      );
      writeFileSync(
        `${folder}/AndroidManifest.xml`,
        `<manifest xmlns:android="http://schemas.android.com/apk/res/android">
  <application android:networkSecurityConfig="@xml/open_hosts"/>
</manifest>
`,
      );
      return project;
    },
  ]);

module.exports = (config, { notifications, analyticsScheme, openHosts }) => {
  withNotifications(config, notifications);
  withAnalyticsOf(config, analyticsScheme);
  return openHosts.length ? withOpenHosts(config, openHosts) : config;
};
