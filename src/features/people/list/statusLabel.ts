/*
 * Turns the list's status filter into its label, testing 'all' first because that string is truthy
 * too.
 */
import type { Status } from './usePeople';

export const statusLabel = (status: Status) => (status === 'all' ? 'All' : status ? 'Active only' : 'Inactive only');
