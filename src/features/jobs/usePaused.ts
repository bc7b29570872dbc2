import { useState } from 'react';

/** The value, or what it was when the pause began. */
export function usePaused<Value>(value: Value, isPaused: boolean) {
  const [last, setLast] = useState(value);
  if (!isPaused && last !== value) setLast(value);
  return isPaused ? last : value;
}
