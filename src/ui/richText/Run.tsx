import { createContext, type ReactNode, use } from 'react';
import { Pressable, type StyleProp, Text, type TextStyle, View } from 'react-native';

const InheritedStyle = createContext<StyleProp<TextStyle>>(undefined);

type Props = {
  style?: StyleProp<TextStyle>;
  heading?: boolean;
  onPress?: () => void;
  /** Pictures, lists and the like can't stand in a text: then the style goes to the texts around them. */
  holdsBlocks?: boolean;
  children?: ReactNode;
};

/** Text that flows on, in a style of its own within that of the text around it. */
export const Run = ({ style, heading = false, onPress, holdsBlocks = false, children }: Props) => {
  const inherited = use(InheritedStyle);
  const role = onPress ? 'link' : heading ? 'heading' : undefined;
  if (!holdsBlocks) {
    return (
      <InheritedStyle value={undefined}>
        <Text role={role} onPress={onPress} style={[inherited, style]}>
          {children}
        </Text>
      </InheritedStyle>
    );
  }
  return (
    <InheritedStyle value={[inherited, style]}>
      {onPress ? (
        <Pressable role="link" onPress={onPress}>
          {children}
        </Pressable>
      ) : (
        <View>{children}</View>
      )}
    </InheritedStyle>
  );
};
