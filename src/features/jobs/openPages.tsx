/*
 * Fixes the person, the clock and the store slices with which tests of the job pages open them
 * through openPagesAs. The options are spread last, so a test can replace even the backend or the
 * slices.
 */
import type { ReactElement } from 'react';
import { openPagesAs } from '#/core/session/openPagesAs';
import { createBackend } from '../../../backend/createBackend';
import { calendarReducer } from './calendar/calendar';
import { availJobFiltersReducer } from './list/availJobFilters';

const slices = { calendar: calendarReducer, availJobFilters: availJobFiltersReducer };

/**
 * Without a zone this is read as local time, so it's 05:40 wherever the tests run.
 */
export const now = new Date('2026-03-04T05:40:00');
export const loginEmail = 'sara.lindgren@cedarvalley.test';

/** For tests: a substitute looks at pages on Wednesday, March 4, 2026, against a stand-in server. */
export const openPages = (pages: ReactElement, options: Parameters<typeof openPagesAs>[2] = {}) =>
  openPagesAs(loginEmail, pages, { backend: createBackend({ now: () => now }), slices, ...options });
