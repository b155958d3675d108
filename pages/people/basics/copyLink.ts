import { useBriefly } from "../../foundation/useBriefly";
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
  const [copied, showCopied] = useBriefly<true>(COPIED_MS);

  async function copy(code: string): Promise<boolean> {
    const done = await copyFriendLink(code);
    if (done) showCopied(true);
    return done;
  }

  return { copied: copied === true, copy };
}
