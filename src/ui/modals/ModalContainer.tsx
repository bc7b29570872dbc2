import { type ReactNode, useEffect } from 'react';
import { AppState, type StyleProp, type ViewStyle } from 'react-native';
import { ModalWindow } from './ModalWindow';

type Props = {
  visible: boolean;
  /** What the screen reader calls it. */
  label: string;
  /** Called with false when the modal should close; closing it is up to its owner. */
  setVisibility: (visible: boolean) => void;
  children?: ReactNode;
  backdropColor?: string;
  withBackdropPress?: boolean;
  style?: StyleProp<ViewStyle>;
  animationOutTiming?: number;
  customBackdrop?: ReactNode;
  hardwareAccelerated?: boolean;
};

/** A modal that doesn't outlive a visit: it closes when the app goes to the background. */
export const ModalContainer = ({
  setVisibility,
  backdropColor = 'rgba(50, 50, 50, 0.5)',
  withBackdropPress = false,
  ...rest
}: Props) => {
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') setVisibility(false);
    });
    return () => subscription.remove();
  }, [setVisibility]);
  return (
    <ModalWindow
      {...rest}
      backdropColor={backdropColor}
      onDismiss={withBackdropPress ? () => setVisibility(false) : undefined}
    />
  );
};
