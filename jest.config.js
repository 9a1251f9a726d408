// Packages that ship untranspiled modules; everything else under node_modules runs as it is.
const transpiled = [
  '(jest-)?react-native',
  '@react-native(-community)?',
  'expo(nent)?',
  '@expo(nent)?/.*',
  '@expo-google-fonts/.*',
  '@react-navigation/.*',
  '@sentry/react-native',
  '@shopify/flash-list',
  'react-redux',
  '@reduxjs/toolkit',
  'immer',
  'redux',
  'redux-thunk',
  'reselect',
];

const project = {
  preset: 'jest-expo/android',
  testEnvironment: '<rootDir>/jest.environment.js',
  testPathIgnorePatterns: ['/node_modules/', '/journeys/', '/artwork/', '/dist/'],
  modulePathIgnorePatterns: ['<rootDir>/artwork/', '<rootDir>/dist/'],
  transformIgnorePatterns: [`node_modules/(?!(${transpiled.join('|')})/?)`],
  setupFiles: ['react-native-gesture-handler/jestSetup', '<rootDir>/jest.setup.js'],
};

module.exports = {
  // What differs on iOS is little: there the application is started.
  projects: [project, { ...project, preset: 'jest-expo/ios', testMatch: ['<rootDir>/src/app/start.test.tsx'] }],
  // The first run on a fresh machine compiles everything that a test loads.
  testTimeout: 30_000,
  // One that has grown to a gigabyte takes longer to end than it is given on a busy machine: it begins anew before that.
  workerIdleMemoryLimit: '500MB',
};
