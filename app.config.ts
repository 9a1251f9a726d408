import { readdirSync } from 'node:fs';

// Without types: the build tools read this file as plain JavaScript.
const assets = './src/main/assets/app';

// A phone plays only sounds that lie in its native project.
const sounds = readdirSync('./src/main/assets/sounds').map((name) => `./src/main/assets/sounds/${name}`);

// The host of the hospital's web pages, whose links open the application on phones that have it.
const linkHost = process.env.LINK_HOST;

// What the application can open of them; "*" repeats the slash before it. On iOS the host's own file tells.
const linkPaths = [
  '/*',
  '/calendars/all/*',
  '/calendars/my-requests/pending/*',
  '/calendars/my-requests/marketplace/*',
];

// The sockets of these deployments aren't encrypted: phones refuse that, unless the build makes an exception.
const serviceDomain = process.env.EXPO_PUBLIC_SERVICE_DOMAIN || 'tolvix.example';
const isProduction = process.env.EXPO_PUBLIC_ENVIRONMENT === 'production';
const openHosts = isProduction ? [] : [`demo.${serviceDomain}`, `push.services.stg.${serviceDomain}`];

/** Why iOS asks for a permission, below its own question. */
const reasons = {
  en: {
    NSCameraUsageDescription: 'The camera takes the pictures that you add to your messages and your profile.',
    NSPhotoLibraryUsageDescription: 'You can add your pictures to your messages and your profile.',
    NSMicrophoneUsageDescription: 'The microphone records the voice messages that you send.',
  },
  fr: {
    NSCameraUsageDescription: 'L’appareil photo prend les photos que vous ajoutez à vos messages et à votre profil.',
    NSPhotoLibraryUsageDescription: 'Vous pouvez ajouter vos photos à vos messages et à votre profil.',
    NSMicrophoneUsageDescription: 'Le microphone enregistre les messages vocaux que vous envoyez.',
  },
};

export default {
  name: 'Tolvix',
  slug: 'tolvix',
  scheme: 'tolvix',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  backgroundColor: '#FFFFFF',
  icon: `${assets}/icon.png`,
  locales: { fr: { ios: reasons.fr } },
  android: {
    package: 'org.tolvix.mobile',
    // Received files and unsent messages don't belong in the phone owner's cloud; the service keeps all else.
    allowBackup: false,
    // Without it no push message reaches an Android phone.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
    // Only the tools of development draw over other applications.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
    adaptiveIcon: {
      foregroundImage: `${assets}/android-foreground.png`,
      monochromeImage: `${assets}/android-monochrome.png`,
      backgroundColor: '#224B96',
    },
    intentFilters: linkHost && [
      {
        action: 'VIEW',
        autoVerify: true,
        data: linkPaths.map((pathPattern) => ({ scheme: 'https', host: linkHost, pathPattern })),
        category: ['BROWSABLE', 'DEFAULT'],
      },
    ],
  },
  ios: {
    bundleIdentifier: 'org.tolvix.mobile',
    associatedDomains: linkHost && [`applinks:${linkHost}`],
    // Else the phone's own pickers and menus speak English to everyone.
    infoPlist: {
      ...reasons.en,
      CFBundleLocalizations: ['en', 'fr'],
      NSAppTransportSecurity: {
        // The development server.
        NSAllowsLocalNetworking: true,
        NSExceptionDomains: Object.fromEntries(
          openHosts.map((host) => [host, { NSExceptionAllowsInsecureHTTPLoads: true }]),
        ),
      },
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: `${assets}/favicon.png` },
  plugins: [
    ['expo-splash-screen', { image: `${assets}/splash.png`, imageWidth: 200, backgroundColor: '#FFFFFF' }],
    // Nothing asks for the face of the phone's owner.
    ['expo-secure-store', { faceIDPermission: false }],
    ['expo-camera', { barcodeScannerEnabled: false }],
    'expo-image-picker',
    [
      './app.plugin.js',
      {
        notifications: { icon: `${assets}/notification.png`, sounds },
        // The link by which the maker tries the counting of uses on a phone; it belongs to the key of the build.
        analyticsScheme: process.env.ANALYTICS_SCHEME,
        openHosts,
      },
    ],
  ],
  experiments: { reactCompiler: true },
};
