/*
 * Offers one site that is not linked yet. A click asks for the address of the sign-in page, opens
 * it in the browser and tells the parent, which then passes isAwaited until the account turns up.
 * The card never learns of the finished link itself; it simply is no longer drawn.
 */
import type { LinkedSite } from "../../../../bridge/records/LinkedAccount";
import type { Tell } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Item } from "../../../foundation/rows/Item";
import { Card } from "../../../foundation/rows/Section";
import { SITE_LOOK } from "../../../people/basics/friendsLive";
import { SiteBadge } from "./SiteBadge";
import { startLink } from "./startLink";

interface Props {
  site: LinkedSite;
  isAvailable: boolean;
  /** Its own page is open in the browser. */
  isAwaited: boolean;
  onStart: () => void;
  onOpened: () => void;
  tell: Tell;
}

/**
 * The order matters: a site that isn't set up says so first, and an awaited one tells how to go on
 * instead of why to link.
 */
function aboutOf({ site, isAvailable, isAwaited }: Props): string {
  const { name } = SITE_LOOK[site];
  if (!isAvailable) return `${name} linking isn't set up on this server yet.`;
  if (isAwaited) {
    return `Finish signing in on ${name}'s page in your browser, then come back here.`;
  }
  return site === "steam"
    ? "Fill in My games with your Steam playtime. You sign in on Steam's own page; Nimbro never sees your Steam password."
    : `Tell friends when you go live on ${name}. You sign in on ${name}'s own page.`;
}

export function SiteCard(props: Props) {
  const { site, isAvailable, isAwaited, onStart, onOpened, tell } = props;
  const [busy, run] = useBusy();
  const { name } = SITE_LOOK[site];

  const link = () =>
    run(async (isWanted) => {
      // Before the request, so that old messages are gone by the time a new refusal may be told.
      onStart();
      const address = await startLink(site, tell);
      // No address means that none could be had, and startLink was given tell for that. A page
      // that was left meanwhile must not open the browser either.
      if (!address || !isWanted()) return;
      window.open(address);
      // Only after the opening, so a failed start leaves the button at "Link" and doesn't ask
      // anyone to finish signing in.
      onOpened();
    });

  return (
    <Card>
      <Item
        badge={<SiteBadge site={site} />}
        name={name}
        actions={
          <Button
            small
            look="quiet"
            disabled={!isAvailable || busy}
            aria-busy={busy}
            // The second half of a double click would open the site again.
            onClick={({ detail }) => detail < 2 && link()}
          >
            {isAwaited ? "Open again" : `Link ${name}`}
          </Button>
        }
      >
        <p>{aboutOf(props)}</p>
      </Item>
    </Card>
  );
}
