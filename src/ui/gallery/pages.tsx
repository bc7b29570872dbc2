/*
 * Shows the page frame and what a page displays while its query loads, fails or has finished. Each
 * entry of `queries` is a frozen moment of a query: it is joined with a `refetch` that does
 * nothing and given to QueryContent, so every outcome can be seen side by side without a request
 * being made.
 */
import { useState } from 'react';
import { Text, TextInput } from 'react-native';
import { RequestError } from '#/core/api/errors';
import { Button } from '../Button';
import { HeaderTextButton } from '../page/HeaderTextButton';
import { PageFrame } from '../page/PageFrame';
import { QueryContent } from '../page/QueryContent';
import { colors } from '../theme/colors';
import { State } from './State';
import type { GallerySection } from './section';

const doNothing = () => {};
/**
 * Resolves at once and changes no data, so a retry or a pull leaves the example in the state it is
 * meant to show.
 */
const refetch = () => Promise.resolve();
const text = { padding: 16, fontSize: 17 };

/**
 * The keys become the headings. Data and error are independent: 'failed over older data' has both,
 * the two plain failures have only the error. One failure is a RequestError and the other an
 * ordinary Error, so both kinds of message can be compared. `as const` keeps each `type` a
 * literal, which a union of query states needs in order to tell them apart.
 */
const queries = {
  loading: { type: 'loading', data: undefined },
  'failed offline': { type: 'error', data: undefined, error: new RequestError('offline') },
  'failed otherwise': { type: 'error', data: undefined, error: new Error('You may not see this school') },
  there: { type: 'done', data: { name: 'Lincoln High School' } },
  'failed over older data': {
    type: 'error',
    data: { name: 'Lincoln High School' },
    error: new RequestError('offline'),
  },
  'there, but empty': { type: 'done', data: { name: '' } },
} as const;

const Frames = () => {
  // Written by the text field and by Reset in the header, which shows that the header's button can
  // reach the page's state.
  const [note, setNote] = useState('');
  return (
    <>
      <State name="PageFrame with a footer, and something at the right" height={420}>
        <PageFrame
          title="Notes to substitute"
          headerRight={<HeaderTextButton label="Reset" onPress={() => setNote('')} />}
          footer={<Button label="Save" width="100%" backgroundColor={colors.deepBlue} onPress={doNothing} />}
          onRefresh={refetch}
        >
          <TextInput
            multiline
            placeholder="The footer stays above the keyboard"
            value={note}
            onChangeText={setNote}
            style={text}
          />
        </PageFrame>
      </State>
      <State name="PageFrame: the first page of a tab, with a long title" height={240}>
        <PageFrame title="Assignments and availability at Cedar Valley Regional Academy" isFirst>
          <Text style={text}>Content</Text>
        </PageFrame>
      </State>
      {Object.entries(queries).map(([name, query]) => (
        <State key={name} name={`QueryContent: ${name}`} height={150}>
          <QueryContent query={{ ...query, refetch }} emptyText="No schools found">
            {(school) => school.name && <Text style={text}>{school.name}</Text>}
          </QueryContent>
        </State>
      ))}
    </>
  );
};

export const pagesGallery: GallerySection = {
  title: 'Pages and what they wait for',
  ios: () => <Frames />,
  android: () => <Frames />,
};
