/** Where the message of an error banner comes from. */
export const ErrorType = {
  CustomError: 'CustomError',
  GraphqlError: 'GraphqlError',
  SaveCalendarEvent: 'SaveCalendarEvent',
} as const;
export type ErrorType = (typeof ErrorType)[keyof typeof ErrorType];

/** The text that people see for a failure: the GraphQL client puts its own words in front of the server's. */
export const formatError = ({ errorType, message }: { errorType: ErrorType; message: string }) => {
  if (errorType !== ErrorType.GraphqlError) return message;
  const prefix = message.includes('Network error: ') ? 'Network error: ' : 'GraphQL error: ';
  return message.replaceAll(prefix, '');
};
