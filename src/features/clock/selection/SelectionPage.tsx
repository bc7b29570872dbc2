import type { PropsWithChildren } from 'react';
import { useAppDispatch } from '#/core/store/rootState';
import { ClockPage } from '../ClockPage';
import { ClockAction } from '../machine';

/** One of the questions between pressing an action and confirming it. */
export const SelectionPage = ({ title, children }: PropsWithChildren<{ title: string }>) => {
  const dispatch = useAppDispatch();
  return (
    <ClockPage title={title} goBack={() => dispatch(ClockAction.goBack())}>
      {children}
    </ClockPage>
  );
};
