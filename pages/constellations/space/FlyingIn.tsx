import { useEffect } from "react";
import { Firefly } from "../../foundation/brand/Firefly";
import { Button } from "../../foundation/controls/Button";
import { retryLoad, useLoadProblems } from "../basics/details";
import { waitForChat } from "../basics/nebulas/stepsIn";
import { goTo } from "../basics/ways/phase";
import styles from "./FlyingIn.module.css";

/** Stands in the night until the constellation is known, or says why it isn't. */
export function FlyingIn({ constellationId }: { constellationId: string }) {
  const problem = useLoadProblems((all) => all.get(constellationId)?.message);
  useEffect(waitForChat, []);
  return (
    <main className={styles.way}>
      <div className="drag-strip" />
      <Firefly width={112} flying={problem === undefined} glowing />
      <p role="status">{problem ?? "Flying in…"}</p>
      {problem !== undefined && (
        <div className={styles.actions}>
          <Button onClick={() => retryLoad(constellationId)}>Try again</Button>
          <Button look="quiet" onClick={() => goTo(null)}>
            Your constellations
          </Button>
        </div>
      )}
    </main>
  );
}
