import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { colors } from './theme/colors';
import { getResponsiveValue } from './theme/getResponsiveValue';

/** Of both looks of `Avatar`. */
export type AvatarProps = { source?: string | null; size?: 'big' | 'small'; loading?: boolean; round?: boolean };

type Props = AvatarProps & { sizes: Record<'big' | 'small', { side: number; radius: number }> };

/** What both looks of `Avatar` hold. The name beside it tells the screen reader who it is. */
export const AvatarPicture = ({ source, size = 'small', loading, round, sizes }: Props) => {
  const { side, radius } = sizes[size];
  return (
    <View
      aria-hidden
      style={[styles.box, { width: side, height: side, borderRadius: round ? getResponsiveValue(100) : radius }]}
    >
      {loading ? (
        <ActivityIndicator size="small" color={colors.red} />
      ) : (
        // A new view for each picture: iOS would show the last person's until this one has loaded.
        source && <Image key={source} source={{ uri: source }} style={styles.picture} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  box: { backgroundColor: colors.grey3, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  picture: { width: '100%', height: '100%' },
});
