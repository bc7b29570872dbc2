/*
 * Words minutes for the day's rows, with a placeholder for unset ones that depends on whether they
 * can be edited.
 */
import { minToFormattedTime } from '../frame/formatters';

const unset = (isEditable: boolean) => (isEditable ? 'Select' : 'Not Set');

/**
 * Midnight is 0 and gets formatted; undefined alone is unset.
 */
export const formatTime = (minutes: number | undefined, isEditable: boolean) =>
  minutes === undefined ? unset(isEditable) : minToFormattedTime(minutes);

/** "7h 30m", and "0h 5m" */
export const formatDuration = (minutes: number | undefined, isEditable: boolean) =>
  minutes === undefined ? unset(isEditable) : `${Math.floor(minutes / 60)}h ${minutes % 60}m`;
