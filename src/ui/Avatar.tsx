import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { type Look, look as ownLook } from '#/core/platform';
import { colors } from './theme/colors';
import { getResponsiveValue } from './theme/getResponsiveValue';

type Props = {
  source?: string | null;
  size?: 'big' | 'small';
  loading?: boolean;
  round?: boolean;
  /** Some pages have the other look's pictures. */
  look?: Look;
};

/** A person's picture. The name beside it tells the screen reader who it is. */
export const Avatar = ({ source, size = 'small', loading, round, look = ownLook }: Props) => {
  const { side, radius } = sizes[look][size];
  return (
    <View aria-hidden style={[styles.box, { width: side, height: side, borderRadius: round ? side : radius }]}>
      {loading ? (
        <ActivityIndicator size="small" color={colors.red} />
      ) : (
        // A new view for each picture: iOS would show the last person's until this one has loaded.
        source && <Image key={source} source={{ uri: source }} style={styles.picture} />
      )}
    </View>
  );
};

const sizes = {
  ios: {
    big: { side: getResponsiveValue(80), radius: getResponsiveValue(64) },
    small: { side: getResponsiveValue(40), radius: getResponsiveValue(10) },
  },
  android: {
    big: { side: getResponsiveValue(85), radius: getResponsiveValue(10) },
    small: { side: getResponsiveValue(40), radius: getResponsiveValue(20) },
  },
};

const styles = StyleSheet.create({
  box: { backgroundColor: colors.grey3, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  picture: { width: '100%', height: '100%' },
});
