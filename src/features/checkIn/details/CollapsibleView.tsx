import { type ReactNode, useState } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';

type Props = {
  /** Opens and closes the body when it is pressed. */
  header: ReactNode;
  /** Stands at the header's end and can be pressed for itself. */
  action?: ReactNode;
  body: ReactNode;
  expandFirstItem: boolean;
};

/** A block of which only the header is always there. */
export const CollapsibleView = ({ header, action, body, expandFirstItem }: Props) => {
  const [isOpen, setIsOpen] = useState(expandFirstItem);
  const toggleCollapse = () => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.spring);
    setIsOpen(!isOpen);
  };
  return (
    <View style={styles.block}>
      <View style={styles.header}>
        <Touchable accessibilityRole="button" aria-expanded={isOpen} onPress={toggleCollapse} style={styles.touchable}>
          {header}
        </Touchable>
        {action}
      </View>
      {isOpen && body}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.grey3 },
  header: { flexDirection: 'row' },
  touchable: { flex: 1 },
});
