import { exportApp } from './exportApp.mjs';

/** Builds what both phones run, into dist/phones: as readable JavaScript, for Node.js. */
const options = ['-p', 'ios', '-p', 'android', '--no-minify', '--no-bytecode'];
process.exit((await exportApp('dist/phones', options, { FOR_NODE: '1' })) ? 0 : 1);
