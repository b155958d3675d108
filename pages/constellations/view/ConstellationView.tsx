import { useState } from "react";
import type { User } from "../../../bridge/records/User";
import type { Detail } from "../basics/details";
import type { SpaceActions } from "../basics/spaceActions";
import styles from "./ConstellationView.module.css";
import { NebulaChat } from "./chat/NebulaChat";
import { HereContext, useOpenNebulaId } from "./here";
import { NebulaSidebar } from "./sidebar/NebulaSidebar";
import { Strip } from "./strip/Strip";

interface Props {
  me: User;
  actions: SpaceActions;
  /** Known by now. */
  detail: Detail;
}

/** One constellation. Made anew for each, so that nothing of one is left over the next. */
export function ConstellationView({ me, actions, detail }: Props) {
  const [opened] = useState(detail);
  const here = { me, actions, opened, constellationId: opened.id };
  return (
    <HereContext value={here}>
      <div className={styles.view}>
        <Strip />
        <NebulaSidebar />
        <Main />
      </div>
    </HereContext>
  );
}

function Main() {
  const nebulaId = useOpenNebulaId();
  return (
    <main className={styles.main}>
      {nebulaId && <NebulaChat key={nebulaId} nebulaId={nebulaId} />}
    </main>
  );
}
