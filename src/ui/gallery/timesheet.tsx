/*
 * Builds the gallery topic for timesheets, from single rows and tags up to pay periods, quick fill
 * and comments. The samples hold no state: they get fixed props and handlers that do nothing. Both
 * looks render the same Timesheet component.
 */
import { subHours } from 'date-fns';
import { CommentRow } from '../timesheet/CommentRow';
import { PayPeriodRow } from '../timesheet/PayPeriodRow';
import { QuickFill } from '../timesheet/QuickFill';
import { ScreenRow, Separator } from '../timesheet/Row';
import { Section } from '../timesheet/Section';
import { TagVariant } from '../timesheet/Tag';
import { State } from './State';
import type { GallerySection } from './section';

const doNothing = () => {};
/**
 * The variants are made by calls, once when the module loads. The count of 12 shows a tag with two
 * digits.
 */
const everyTag = [TagVariant.ABS(), TagVariant.OT(), TagVariant.critical(), TagVariant.warnings({ count: 12 })];

/**
 * Figures are ready-made strings that nothing here adds up, so keep them consistent by hand: the
 * sub-rows 9.50 and 2.50 make the 12.00 above them, and 67.50 against 65.00 gives the variance of
 * +2.50. The first comment's time is worked out on each render, so it is two hours old whenever it
 * is drawn. The second comment leaves out the timestamp and the items to show the row without
 * them.
 */
const Timesheet = () => (
  <>
    <State name="ScreenRow, Separator, Tag">
      <ScreenRow notable label="Week 1: Mar 1 - 7" value="37.50" />
      <ScreenRow
        label="Mon, Mar 2"
        value="7.50"
        tags={everyTag}
        subtext={{ contents: 'Missed clock out, Overlapping time entries', alignment: 'left' }}
        action={doNothing}
      />
      <ScreenRow
        label="Position"
        value="Teacher of mathematics and natural sciences"
        subtext={{ contents: 'Lincoln High School', alignment: 'right' }}
      />
      <ScreenRow
        label="Teacher"
        value="12.00"
        subRows={[
          { label: 'Main duty', value: '9.50' },
          { label: 'Bus supervision', value: '2.50' },
        ]}
      />
      <Separator />
    </State>
    <State name="Section">
      <Section label="Overtime" value="2.50" />
      <Section isMini label="Bus supervision" value="2.50" backgroundColor="#F2F2F7" />
    </State>
    <State name="PayPeriodRow">
      <PayPeriodRow
        title="Jan 29 - Feb 11"
        payDate=" (Feb 17)"
        hours={['67.50', '65.00']}
        variance="+2.50"
        hasExceptions
        positions={['Teacher of mathematics and natural sciences', 'Bus supervision']}
        status="Submitted"
        onPress={doNothing}
      />
    </State>
    <State name="QuickFill">
      <QuickFill onPress={doNothing} />
      <QuickFill disabled onPress={doNothing} />
    </State>
    <State name="CommentRow">
      <CommentRow
        name="Ada Lovelace"
        timestamp={subHours(new Date(), 2)}
        contents="Late, because of the snow"
        items={[{ text: 'Delete', backgroundColor: '#C62828', action: doNothing }]}
      />
      <CommentRow name="Alan Turing" contents="Not saved yet" />
    </State>
  </>
);

/**
 * The two looks have separate entries because GallerySection asks for both, even where they do not
 * differ.
 */
export const timesheetGallery: GallerySection = {
  title: 'Timesheets',
  ios: () => <Timesheet />,
  android: () => <Timesheet />,
};
