import { friendLinkCodeFrom } from "../../../bridge/friendLinks";
import { nimbro } from "../../foundation/bridge";
import { pushDeepLink } from "./deepLinks";

/** Takes the friend code out of the page's own address, so that a reload doesn't bring it again. */
export function friendFromAddress(): string | null {
  try {
    const address = new URL(location.href);
    const text = address.searchParams.get("friend");
    if (!text) return null;
    address.searchParams.delete("friend");
    history.replaceState(history.state, "", address);
    return friendLinkCodeFrom(text);
  } catch {
    return null;
  }
}

/** The host hands a link out once, so an answer is kept however late it comes. */
async function takeFromHost(): Promise<void> {
  const link = await nimbro.links.take().catch(() => null);
  if (link) pushDeepLink(link);
}

export function startDeepLinks(): () => void {
  const code = friendFromAddress();
  if (code) pushDeepLink({ kind: "friend", code });
  void takeFromHost();
  return nimbro.onEvent((event) => {
    if (event.type === "deep-link") void takeFromHost();
  });
}
