/*
 * Checks which client prefixes are cut from an error message, and for which error types.
 */
import { ErrorType, formatError } from './formatError';

// In the second row only "Network error: " goes, because one prefix is chosen per message.
test.each([
  [ErrorType.GraphqlError, 'GraphQL error: Gone. GraphQL error: Really', 'Gone. Really'],
  [ErrorType.GraphqlError, 'Network error: GraphQL error: Gone', 'GraphQL error: Gone'],
  [ErrorType.CustomError, 'GraphQL error: Gone', 'GraphQL error: Gone'],
  [ErrorType.SaveCalendarEvent, 'Network error: Gone', 'Network error: Gone'],
])('a %s "%s" reads "%s"', (errorType, message, expected) => {
  expect(formatError({ errorType, message })).toBe(expected);
});
