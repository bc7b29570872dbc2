import { type ReactNode, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';

/** What a page shows with its answer and can draw while that is on its way. The request itself goes out first. */
export const DrawnAhead = ({ isShown, children }: { isShown: boolean; children: ReactNode }) => {
  const isTime = useDeferredValue(true, false);
  return (
    (isShown || isTime) && (
      <View aria-hidden={!isShown} style={[styles.top, !isShown && styles.hidden]}>
        {children}
      </View>
    )
  );
};

const styles = StyleSheet.create({
  // A shadow falls on what stands below.
  top: { zIndex: 1 },
  hidden: { display: 'none' },
});
