import type { Stage } from "../../../../bridge/records/constellations/Stage";
import styles from "./Listeners.module.css";
import { StageFace, useName } from "./StageFace";
import { grouped } from "./texts";

/** The first of them. Whoever speaks is no listener, even if both lists have them. */
export function Listeners({ stage: { listeners, speakers, listenerCount } }: { stage: Stage }) {
  const shown = listeners.filter((id) => !speakers.some(({ userId }) => userId === id));
  const rest = listenerCount - shown.length;
  return (
    <section className={styles.listeners}>
      <h3>LISTENING · {grouped(listenerCount)}</h3>
      <ul>
        {shown.map((id) => (
          <Listener key={id} id={id} />
        ))}
        {rest > 0 && <li>+{grouped(rest)}</li>}
      </ul>
    </section>
  );
}

function Listener({ id }: { id: string }) {
  const name = useName(id);
  return (
    <li>
      <span role="img" aria-label={name} title={name}>
        <StageFace id={id} size={34} />
      </span>
    </li>
  );
}
