import { PageHeader } from './PageHeader';

/** The header of a page that has only a way back. */
export const HeaderBack = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <PageHeader title={title} goBack={onPress} hideBell />
);
