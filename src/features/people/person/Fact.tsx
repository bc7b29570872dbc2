import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

type Props = {
  label: string;
  /** One line for each. */
  values?: readonly string[];
  /** Stands there instead of plain lines. */
  children?: ReactNode;
};

/** What a section says of a person: a label and what stands below it. */
export const Fact = ({ label, values = [], children }: Props) => (
  <View>
    <Text style={factStyles.label}>{label}</Text>
    {values.map((value, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: two people may have one name
      <Text key={index} style={factStyles.value}>
        {value}
      </Text>
    ))}
    {children}
  </View>
);

export const factStyles = StyleSheet.create({
  label: {
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: isIos ? '600' : 'bold',
    color: colors.black,
  },
  value: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(22), color: colors.black },
});
