import type { LinkedSite } from "../../../../bridge/records/LinkedAccount";
import { SITE_LOOK } from "../../../people/basics/friendsLive";
import styles from "./connections.module.css";

/** Beside the site's name, which is read out in its place. */
export function SiteBadge({ site }: { site: LinkedSite }) {
  const { color, ink, badge } = SITE_LOOK[site];
  return (
    <span aria-hidden="true" className={styles.badge} style={{ background: color, color: ink }}>
      {badge}
    </span>
  );
}
