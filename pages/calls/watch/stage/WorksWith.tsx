import { WATCH_SITE_NAMES, type WatchSite } from "../../../../bridge/watchSites";
import styles from "./WorksWith.module.css";

const WORKS_WITH: { site: WatchSite; mark: string; color: string; line: string }[] = [
  { site: "youtube", mark: "YT", color: "#c4302b", line: "Videos, fully in sync" },
  { site: "twitch", mark: "TW", color: "#6f3fd1", line: "Live and past broadcasts" },
  { site: "kick", mark: "KICK", color: "#1f7a3a", line: "Live streams (new)" },
  { site: "vimeo", mark: "VIM", color: "#1a9bd7", line: "Videos the owner lets play anywhere" },
];

/** What a link may lead to. */
export const WorksWith = () => (
  <section className={styles.works}>
    <h3>Works with</h3>
    <ul>
      {WORKS_WITH.map(({ site, mark, color, line }) => (
        <li key={site}>
          <span className={styles.mark} style={{ background: color }} aria-hidden="true">
            {mark}
          </span>
          <span>
            <strong>{WATCH_SITE_NAMES[site]}</strong>
            <span>{line}</span>
          </span>
        </li>
      ))}
    </ul>
  </section>
);
