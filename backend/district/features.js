// What each feature adds to the district, one line for each. A feature names the types of records that it brings, and
// `fill` adds them. It may read everything, and changes only what is its own: others may have been copied already.
export { daysAround } from './daysAround.js';
export { messages } from './messages.js';
export { wishes } from './wishes.js';
