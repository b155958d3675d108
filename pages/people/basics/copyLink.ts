import { useEffect, useState } from "react";
import { friendLinkUrl } from "./friendLink";

/** How long a button says "Copied!". */
export const COPIED_MS = 1600;

/** Answers whether the clipboard took the link. */
export async function copyFriendLink(code: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(friendLinkUrl(code));
    return true;
  } catch {
    return false;
  }
}

export function useCopied() {
  // Counted, so that each copy starts the time anew.
  const [copies, setCopies] = useState(0);

  useEffect(() => {
    if (copies === 0) return;
    const timer = setTimeout(() => setCopies(0), COPIED_MS);
    return () => clearTimeout(timer);
  }, [copies]);

  async function copy(code: string): Promise<boolean> {
    const done = await copyFriendLink(code);
    if (done) setCopies((count) => count + 1);
    return done;
  }

  return { copied: copies > 0, copy };
}
