import { useRef } from 'react';

/** The value of the latest drawing, for handlers that are made only once. */
export function useLatest<Value>(value: Value) {
  const latest = useRef(value);
  latest.current = value;
  return latest;
}
