// It wants to be there before anything that listens to fingers.
import 'react-native-gesture-handler';
