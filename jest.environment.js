const { testEnvironment } = require('jest-expo/jest-preset');

/** What a test file leaves waiting ends with it: it would fail later, in the middle of another file. */
module.exports = class extends require(testEnvironment) {
  timers = [];
  isOver = false;

  async setup() {
    await super.setup();
    for (const name of ['setTimeout', 'setInterval']) {
      const start = this.global[name];
      this.global[name] = (...values) => {
        const timer = start(...values);
        if (this.isOver) clearTimeout(timer);
        else this.timers.push(timer);
        return timer;
      };
    }
  }

  async teardown() {
    this.isOver = true;
    this.timers.forEach(clearTimeout);
    await super.teardown();
  }
};
