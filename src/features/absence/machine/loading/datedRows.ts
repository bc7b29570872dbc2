import { type DateStr, dateStr } from '../foundations/dateStr';

type Rows<Row> = readonly (Row | null)[] | null | undefined;
type Dated<Row, Field extends keyof Row> = Row & { readonly [Name in Field]: DateStr };

/** The rows whose dates are days of the calendar. Without them a row belongs nowhere. */
export const datedRows = <Row extends object, Field extends keyof Row>(rows: Rows<Row>, ...fields: Field[]) =>
  (rows ?? []).filter(
    (row): row is Dated<Row, Field> =>
      row !== null && fields.every((field) => dateStr.validate(row[field] as string | null) !== undefined),
  );
