import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { type Question, useCanDoThis } from './useCanDo';

type Props<Context> = Question<Context> & {
  /** Shows the children to those who may not. */
  not?: boolean;
  children?: ReactNode;
};

/** Shows its children only to those who may do something. */
export function Can<Context>({ not = false, children, ...question }: Props<Context>) {
  if (useCanDoThis(question) === not) return null;
  return typeof children === 'string' ? <Text>{children}</Text> : children;
}
