type Translate = (text: string) => string;

const texts: Readonly<Record<string, string>> = {
  OverlappingDetails: 'Absence times cannot overlap.',
  NegativeBalances: 'The balance for this absence reason is now below zero.',
  AbsenceStartsBeforeWorkday: 'Absence starts before the scheduled start time.',
  AbsenceEndsAfterWorkday: 'Absence ends after the scheduled end time.',
};

/** The app's own words for what the server finds wrong; nothing for what it has none for. */
export const translateErrorCodeToMessage = (code: string | undefined, translate: Translate) =>
  code !== undefined && Object.hasOwn(texts, code) ? translate(texts[code] ?? '') : undefined;
