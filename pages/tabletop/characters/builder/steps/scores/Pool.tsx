/*
 * Lists the pool's values, striking out those already placed, and can fill in a suggestion for the
 * picked class.
 */
import { Button } from "../../../../../foundation/controls/Button";
import look from "../../parts/look.module.css";
import type { WorkedStepProps } from "../../workOut";
import { suggested } from "./changes";
import styles from "./Pool.module.css";

/** The values that go onto abilities. */
export function Pool({ build, set, worked: { pool, cls } }: WorkedStepProps) {
  // These are places in the pool, not values, so with two 14s placing one strikes out only that
  // one. The suggestion replaces the whole assignment, including what the player placed by hand.
  const taken = Object.values(build.assign);
  return (
    <section aria-label="Left to place" className={look.box}>
      <h3 className={styles.title}>Left to place</h3>
      <ul className={styles.values}>
        {[...pool.entries()].map(([place, value]) => (
          <li key={place}>{taken.includes(place) ? <del>{value}</del> : value}</li>
        ))}
      </ul>
      {cls && (
        <Button
          small
          look="quiet"
          disabled={pool.length === 0}
          onClick={() => set({ assign: suggested(pool, cls) })}
        >
          Suggest for a {cls.name.toLowerCase()}
        </Button>
      )}
    </section>
  );
}
