const NativeEnvironment = require('@react-native/jest-preset/jest/react-native-env.js');

const setZone = (zone) => {
  if (zone === undefined) delete process.env.TZ;
  else process.env.TZ = zone;
};

/**
 * For tests that begin with "@jest-environment ./testing/zoneEnvironment.js": `setTimeZone('Asia/Tokyo')` moves the phone,
 * within a test until its end.
 */
module.exports = class extends NativeEnvironment {
  async setup() {
    await super.setup();
    this.zoneBefore = process.env.TZ;
    this.global.setTimeZone = setZone;
  }

  handleTestEvent({ name }) {
    if (name === 'test_start') this.zoneOfFile = process.env.TZ;
    if (name === 'test_done') setZone(this.zoneOfFile);
  }

  async teardown() {
    setZone(this.zoneBefore);
    await super.teardown();
  }
};
