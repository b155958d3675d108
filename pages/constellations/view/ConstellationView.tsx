import { type ReactNode, use, useEffect, useLayoutEffect, useMemo, useRef } from "react";
import type { User } from "../../../bridge/records/User";
import { Covered } from "../../foundation/layers/Coverable";
import type { Detail } from "../basics/details";
import { type Here, HereContext } from "../basics/here";
import type { SpaceActions } from "../basics/spaceActions";
import { followBeside } from "./beside";
import styles from "./ConstellationView.module.css";
import { followNebulaKeys } from "./keys/nebulaKeys";
import { Main } from "./Main";
import { LivePreview } from "./preview/LivePreview";
import { NebulaSidebar } from "./sidebar/NebulaSidebar";
import { Strip } from "./strip/Strip";
import { useAccent } from "./useAccent";
import { Welcome } from "./welcome/Welcome";

interface Props {
  me: User;
  actions: SpaceActions;
  detail: Detail;
  /** What lies over the constellation, and ends with it. */
  over?: ReactNode;
}

interface FrameProps extends Omit<Props, "detail"> {
  /** Null until it is known. */
  detail: Detail | null;
  /** What stands in its place until then. */
  children?: ReactNode;
}

/** One constellation after another, in a frame that stays. */
export function ConstellationView({ detail, children, ...props }: FrameProps) {
  return (
    <div className={styles.view}>
      <Strip />
      {detail ? <OpenConstellation key={detail.id} detail={detail} {...props} /> : children}
    </div>
  );
}

/** Always the same element: each piece draws itself anew for what it shows. */
const COLUMNS = <Columns />;

/** Nothing of one is left over the next: what names it, such as a question, ends with it. */
function OpenConstellation({ me, actions, detail, over }: Props) {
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
  const covered = use(Covered);
  useEffect(
    () => (covered ? undefined : followNebulaKeys(constellationId)),
    [constellationId, covered],
  );
  // Its end comes before the beginning of the next one.
  useLayoutEffect(followBeside, []);
  return (
    <HereContext value={here}>
      {COLUMNS}
      {over}
    </HereContext>
  );
}

function Columns() {
  const { className = "", style } = useAccent();
  return (
    <div className={`${className} ${styles.columns}`} style={style}>
      <Welcome>
        <NebulaSidebar />
        <Main />
        <LivePreview />
      </Welcome>
    </div>
  );
}
