import { WATCH_SITE_NAMES } from "../../../../bridge/watchSites";
import { WORKS_WITH } from "../texts";
import styles from "./WorksWith.module.css";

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
