// The copy built for Node.js has lost its worklets, and says so in each test. This is the same code from its source.
export * from 'react-native-gesture-handler/src/components/ReanimatedSwipeable';
export { default } from 'react-native-gesture-handler/src/components/ReanimatedSwipeable';
