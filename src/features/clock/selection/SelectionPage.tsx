import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { useAppDispatch } from '#/core/store/rootState';
import { ClockPage } from '../ClockPage';
import { ClockAction } from '../machine';

/** One of the questions between pressing an action and confirming it. */
export const SelectionPage = ({ title, children }: PropsWithChildren<{ title: string }>) => {
  const dispatch = useAppDispatch();
  return (
    <ClockPage title={title} goBack={() => dispatch(ClockAction.goBack())}>
      <View style={isIos && styles.list}>{children}</View>
    </ClockPage>
  );
};

const styles = StyleSheet.create({ list: { borderTopWidth: 0.5, borderTopColor: 'rgba(0, 0, 0, 0.2)' } });
