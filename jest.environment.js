const { testEnvironment } = require('jest-expo/jest-preset');

/** What a test file leaves waiting ends with it: it would fail later, in the middle of another file. */
module.exports = class extends require(testEnvironment) {
  waiting = new Set();
  isOver = false;

  async setup() {
    await super.setup();
    for (const name of ['setTimeout', 'setInterval']) {
      this.global[name] = new Proxy(this.global[name], {
        apply: (start, self, values) => {
          const timer = Reflect.apply(start, self, values);
          if (this.isOver) clearTimeout(timer);
          else this.waiting.add(timer);
          return timer;
        },
      });
    }
  }

  async teardown() {
    this.isOver = true;
    this.waiting.forEach(clearTimeout);
    await super.teardown();
  }
};
