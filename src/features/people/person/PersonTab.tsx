import type { ComponentProps, ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import { LongList } from '#/ui/lists/LongList';
import { PersonHead } from './PersonHead';

type Props<Row> = ComponentProps<typeof PersonHead> & {
  /** The sections. The last of them may begin here and go on in `rows`. */
  children?: ReactNode;
  /** Of any number: only those in sight exist. */
  rows?: readonly Row[];
  keyExtractor?: (row: Row) => string;
  renderItem?: (row: Row) => ReactElement;
};

/** What each role's tab stands in: the person's head, then what the tab has to say, all in one scroll. */
export const PersonTab = <Row,>({
  person,
  roleSelectorComponent,
  children,
  rows = [],
  keyExtractor = String,
  renderItem = () => <View />,
}: Props<Row>) => (
  <LongList
    rows={rows}
    keyExtractor={keyExtractor}
    renderItem={renderItem}
    header={
      <>
        <PersonHead person={person} roleSelectorComponent={roleSelectorComponent} />
        {children}
      </>
    }
    ListEmptyComponent={null}
  />
);
