import { useCallback, useEffect, useRef, useState } from "react";
import { showToast } from "./toast";

/** Why something failed: a line in the dialog, or the toast once that has been closed. */
export function useProblem() {
  const [problem, setProblem] = useState<string | null>(null);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  /** Null takes the line away. */
  const tell = useCallback((text: string | null) => {
    if (text === null || isOpen.current) setProblem(text);
    else showToast(text);
  }, []);

  /**
   * Starts without the line, and says whether it worked. Then it leaves what another request has told
   * since.
   */
  const attempt = useCallback(
    async (request: Promise<string | null>): Promise<boolean> => {
      tell(null);
      const refusal = await request;
      if (refusal !== null) tell(refusal);
      return refusal === null;
    },
    [tell],
  );
  return { problem, tell, attempt };
}
