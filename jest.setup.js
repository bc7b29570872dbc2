const { configure } = require('@testing-library/react-native');

// A page's code is loaded when it is first opened, which takes a busy machine its time.
configure({ asyncUtilTimeout: 10_000 });
jest.setTimeout(30_000);
