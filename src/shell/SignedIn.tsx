import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { UrgentPostsBanner } from '#/features/bulletin';
import { AppModals } from './AppModals';
import { MainRoute } from './MainRoute';

/** The pages of a role, below the strip of urgent posts. */
export const SignedIn = () => (
  <GestureHandlerRootView style={styles.root}>
    <AppModals />
    <UrgentPostsBanner />
    <MainRoute />
  </GestureHandlerRootView>
);

const styles = StyleSheet.create({ root: { flex: 1 } });
