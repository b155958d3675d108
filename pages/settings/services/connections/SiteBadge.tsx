import type { LinkedSite } from "../../../../bridge/records/LinkedAccount";
import { LetterBadge } from "../../../foundation/rows/LetterBadge";
import { SITE_LOOK } from "../../../people/basics/friendsLive";

/** Beside the site's name, which is read out in its place. */
export function SiteBadge({ site }: { site: LinkedSite }) {
  const { color, ink, badge } = SITE_LOOK[site];
  return (
    <LetterBadge color={color} ink={ink}>
      {badge}
    </LetterBadge>
  );
}
