import type { ComponentProps } from 'react';
import { ListWheel, type ListWheelProps } from './ListWheel';
import { PanelWindow } from './PanelWindow';

type Props<Value> = ListWheelProps<Value> & Omit<ComponentProps<typeof PanelWindow>, 'children'>;

/** The iOS wheel in a panel that rises over whatever asks for it. */
export const WheelPanel = <Value,>({ isOpen, onClose, onDone, ...wheel }: Props<Value>) => (
  <PanelWindow isOpen={isOpen} onClose={onClose} onDone={onDone}>
    <ListWheel {...wheel} />
  </PanelWindow>
);
