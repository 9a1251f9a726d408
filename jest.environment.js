const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');

// A worker that has come to its end frees the memory of all its tests first, which takes longer than it is given. The main
// process must not be cut short: it still has to tell of failures.
if (require.main.path.includes('jest-worker')) process.once('exit', () => process.exit());

/**
 * Time limits, transitions and closing connections set timers that go on after the last test of a file, and a worker
 * doesn't end while there are any. Here they go with their file, as those of a web page go with the page.
 */
module.exports = class extends ReactNativeEnvironment {
  timers = [];

  async setup() {
    await super.setup();
    const apply = (start, self, settings) => {
      const timer = Reflect.apply(start, self, settings);
      this.timers.push(timer);
      return timer;
    };
    for (const name of ['setTimeout', 'setInterval']) this.global[name] = new Proxy(this.global[name], { apply });
  }

  async teardown() {
    for (const timer of this.timers) clearTimeout(timer);
    await super.teardown();
  }
};
