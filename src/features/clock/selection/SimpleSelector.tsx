import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { FormSelectable } from '#/ui/pickers/FormSelectable';
import type { IconDefinition } from '#/ui/theme/MaterialIcon';

export interface SelectorItem {
  label: string;
  /** Given back when the row is chosen. */
  value: string;
  /** Another choice follows. */
  hasMoreInfo: boolean;
  /** Why the row can't be chosen. */
  subLabel?: string;
  icon?: IconDefinition;
}

type Props = { items: readonly SelectorItem[]; onSelect: (value: string) => void };

/** The rows of a page on which one thing is chosen. */
export const SimpleSelector = ({ items, onSelect }: Props) => (
  <SelectorRows>
    {items.map(({ label, value, hasMoreInfo, subLabel, icon }) => (
      <FormSelectable
        key={value}
        label={label}
        subLabel={subLabel}
        showArrow={hasMoreInfo}
        icon={icon}
        onPress={() => onSelect(value)}
      />
    ))}
  </SelectorRows>
);

/** In the iOS look a line stands between the title and the first row. */
export const SelectorRows = ({ children }: PropsWithChildren) => <View style={isIos && styles.rows}>{children}</View>;

const styles = StyleSheet.create({ rows: { borderTopWidth: 0.5, borderTopColor: 'rgba(0, 0, 0, 0.2)' } });
