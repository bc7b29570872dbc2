const NativeEnvironment = require('@react-native/jest-preset/jest/react-native-env.js');

/** For tests that begin with "@jest-environment ./testing/zoneEnvironment.js": `setTimeZone('Asia/Tokyo')` moves the phone. */
module.exports = class extends NativeEnvironment {
  async setup() {
    await super.setup();
    this.zoneBefore = process.env.TZ;
    this.global.setTimeZone = (zone) => {
      process.env.TZ = zone;
    };
  }

  async teardown() {
    if (this.zoneBefore === undefined) delete process.env.TZ;
    else process.env.TZ = this.zoneBefore;
    await super.teardown();
  }
};
