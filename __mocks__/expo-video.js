// The phone's player has no code for Node.js: pages that could play a video still open in tests.
exports.useVideoPlayer = () => ({});
exports.VideoView = () => null;
