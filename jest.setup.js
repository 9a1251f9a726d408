jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () => require('@react-native-community/netinfo/jest/netinfo-mock'));
// Loaded outside a phone's own build it throws; tests stand in for our interface to it.
jest.mock('expo-notifications', () => ({ setNotificationHandler() {} }));
jest.mock('expo-intent-launcher', () => ({}));
jest.mock('expo-audio', () => ({}));
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));

// The phone of the preset has the version 1000, which the drawer takes for an old one.
const { PlatformConstants } = require('react-native').NativeModules;
const constants = PlatformConstants.getConstants();
const [major, minor, patch] = require('./package.json').dependencies['react-native'].split('.').map(Number);
PlatformConstants.getConstants = () => ({ ...constants, reactNativeVersion: { major, minor, patch } });
