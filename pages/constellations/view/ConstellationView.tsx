import { useEffect, useLayoutEffect, useMemo, useRef } from "react";
import type { User } from "../../../bridge/records/User";
import type { Detail } from "../basics/details";
import type { SpaceActions } from "../basics/spaceActions";
import styles from "./ConstellationView.module.css";
import { type Here, HereContext } from "./here";
import { followNebulaKeys } from "./keys/nebulaKeys";
import { Main } from "./Main";
import { NebulaSidebar } from "./sidebar/NebulaSidebar";
import { Strip } from "./strip/Strip";
import { useAccent } from "./useAccent";

interface Props {
  me: User;
  actions: SpaceActions;
  /** Known by now. */
  detail: Detail;
}

/** One constellation after another, in a frame that stays. */
export function ConstellationView(props: Props) {
  return (
    <div className={styles.view}>
      <Strip />
      <OpenConstellation key={props.detail.id} {...props} />
    </div>
  );
}

/** Always the same element: each piece draws itself anew for what it shows. */
const COLUMNS = <Columns />;

/** Nothing of one is left over the next: what names it, such as a question, ends with it. */
function OpenConstellation({ me, actions, detail }: Props) {
  const { id: constellationId } = detail;
  const known = useRef(detail);
  useLayoutEffect(() => {
    known.current = detail;
  });
  const here = useMemo(
    (): Here => ({
      me,
      actions,
      constellationId,
      get opened() {
        return known.current;
      },
    }),
    [me, actions, constellationId],
  );
  useEffect(() => followNebulaKeys(constellationId), [constellationId]);
  return <HereContext value={here}>{COLUMNS}</HereContext>;
}

function Columns() {
  const { className = "", style } = useAccent();
  return (
    <div className={`${className} ${styles.columns}`} style={style}>
      <NebulaSidebar />
      <Main />
    </div>
  );
}
