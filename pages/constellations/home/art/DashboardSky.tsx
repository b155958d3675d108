import styles from "./DashboardSky.module.css";
import { DASHBOARD_STARS } from "./dashboardStars";
import { WanderingFireflies } from "./WanderingFireflies";

/** What moves in this sky are its fireflies: stars that did so too would take a layer each. */
export const DashboardSky = () => (
  <div className={styles.sky} aria-hidden="true">
    {DASHBOARD_STARS.map(({ left, top, size, color, glows }) => (
      <i
        key={`${left} ${top}`}
        data-glows={glows}
        style={{ left: `${left}%`, top: `${top}%`, width: size, background: color }}
      />
    ))}
    <WanderingFireflies />
  </div>
);
