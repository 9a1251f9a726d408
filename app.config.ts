// Without types: the build tools read this file as plain JavaScript.
const assets = './src/main/assets/app';

export default {
  name: 'Tolvix',
  slug: 'tolvix',
  scheme: 'tolvix',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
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
    ['expo-notifications', { icon: `${assets}/notification.png` }],
    'expo-secure-store',
  ],
  experiments: { reactCompiler: true },
};
