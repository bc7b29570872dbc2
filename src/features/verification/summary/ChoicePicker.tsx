import { isIos } from '#/core/platform';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import { WheelPanel } from '#/ui/pickers/WheelPanel';

type Props = {
  label: string;
  isOpen: boolean;
  close: () => void;
  options: readonly { value: string; label: string }[];
  value: string;
  onChange: (value: string) => void;
};

/** What opens at a row with one of several: each of them counts as soon as it is chosen. */
export const ChoicePicker = ({ close, ...picker }: Props) =>
  isIos ? <WheelPanel {...picker} onClose={close} /> : <ChoiceDialog {...picker} setIsOpen={close} />;
