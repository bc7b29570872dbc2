// Imported first by what one starts: an older Node.js would stop later, at something that it lacks.
const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Node.js ${process.versions.node} is too old: Velmora needs 20.19 or newer.`);
  process.exit(1);
}
