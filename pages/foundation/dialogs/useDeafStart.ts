import { useCallback, useLayoutEffect, useRef } from "react";
import { takeKeys } from "../layers/stack";

const DEAF_MS = 600;

/**
 * For what comes while somebody is at something else: a key that they press as it appears must not
 * answer it. What comes back ends that early.
 */
export function useDeafStart(): () => void {
  const giveKeysBack = useRef(() => {});
  useLayoutEffect(() => {
    const stop = takeKeys(() => {});
    const timer = setTimeout(stop, DEAF_MS);
    giveKeysBack.current = stop;
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, []);
  return useCallback(() => giveKeysBack.current(), []);
}
