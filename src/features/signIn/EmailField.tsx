import type { ComponentProps } from 'react';
import { EntryField } from './EntryField';

/** For its autofill iOS goes by the content type; `autoComplete` is Android's hint. */
export const EmailField = (props: ComponentProps<typeof EntryField>) => (
  <EntryField placeholder="Email" keyboardType="email-address" textContentType="emailAddress" {...props} />
);
