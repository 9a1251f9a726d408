import { readdirSync } from 'node:fs';

// Without types: the build tools read this file as plain JavaScript.
const assets = './src/main/assets/app';

// A phone plays only sounds that lie in its native project.
const sounds = readdirSync('./src/main/assets/sounds').map((name) => `./src/main/assets/sounds/${name}`);

// The host of the hospital's web pages, whose links open the application on phones that have it.
const linkHost = process.env.LINK_HOST;

// The link by which the maker tries the counting of uses on a phone; it belongs to the key of the build.
const analyticsScheme = process.env.ANALYTICS_SCHEME || 'pendo-tolvix';

export default {
  name: 'Tolvix',
  slug: 'tolvix',
  scheme: 'tolvix',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  backgroundColor: '#FFFFFF',
  icon: `${assets}/icon.png`,
  android: {
    package: 'org.tolvix.mobile',
    adaptiveIcon: {
      foregroundImage: `${assets}/android-foreground.png`,
      monochromeImage: `${assets}/android-monochrome.png`,
      backgroundColor: '#224B96',
    },
    intentFilters: linkHost && [
      {
        action: 'VIEW',
        autoVerify: true,
        data: { scheme: 'https', host: linkHost },
        category: ['BROWSABLE', 'DEFAULT'],
      },
    ],
  },
  ios: { bundleIdentifier: 'org.tolvix.mobile', associatedDomains: linkHost && [`applinks:${linkHost}`] },
  web: { bundler: 'metro', output: 'single', favicon: `${assets}/favicon.png` },
  plugins: [
    ['expo-splash-screen', { image: `${assets}/splash.png`, imageWidth: 200, backgroundColor: '#FFFFFF' }],
    ['expo-notifications', { icon: `${assets}/notification.png`, sounds, enableBackgroundRemoteNotifications: true }],
    'expo-secure-store',
    ['expo-camera', { barcodeScannerEnabled: false }],
    'expo-image-picker',
    ['rn-pendo-sdk', { 'android-scheme': analyticsScheme, 'ios-scheme': analyticsScheme }],
  ],
  experiments: { reactCompiler: true },
};
