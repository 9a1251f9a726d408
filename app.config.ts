import { readdirSync } from 'node:fs';

// Without types: the build tools read this file as plain JavaScript.
const assets = './src/main/assets/app';

// A phone plays only sounds that lie in its native project.
const sounds = readdirSync('./src/main/assets/sounds').map((name) => `./src/main/assets/sounds/${name}`);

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
  },
  ios: { bundleIdentifier: 'org.tolvix.mobile' },
  web: { bundler: 'metro', output: 'single', favicon: `${assets}/favicon.png` },
  plugins: [
    ['expo-splash-screen', { image: `${assets}/splash.png`, imageWidth: 200, backgroundColor: '#FFFFFF' }],
    ['expo-notifications', { icon: `${assets}/notification.png`, sounds, enableBackgroundRemoteNotifications: true }],
    'expo-secure-store',
    ['expo-camera', { barcodeScannerEnabled: false }],
    'expo-image-picker',
  ],
  experiments: { reactCompiler: true },
};
