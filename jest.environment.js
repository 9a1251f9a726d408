// A worker that ends frees the memory of all its tests first. That takes longer than it is given, and Jest then warns
// of something left open. The main process must not be cut short: it still has to tell of failures.
if (require.main.path.includes('jest-worker')) process.once('exit', () => process.exit());

module.exports = require('@react-native/jest-preset/jest/react-native-env');
