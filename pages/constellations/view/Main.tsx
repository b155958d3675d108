import { NoticeBar } from "../../desktop/bars/NoticeBar";
import { ClockIcon } from "../../foundation/icons/editing";
import { can } from "../basics/rights";
import { constellationSlots } from "../basics/slots";
import { NebulaChat } from "./chat/NebulaChat";
import { useConstellation, useHere, useOpenNebulaId } from "./here";
import styles from "./Main.module.css";

/** The nebula that is open. */
export function Main() {
  const nebulaId = useOpenNebulaId();
  const isForum = useConstellation(({ nebulas }) =>
    nebulas.some(({ id, kind }) => id === nebulaId && kind === "forum"),
  );
  return (
    <main className={styles.main}>
      {nebulaId && !isForum ? (
        <>
          <Bars />
          <div className={styles.chat}>
            <NebulaChat key={nebulaId} nebulaId={nebulaId} />
          </div>
        </>
      ) : (
        <>
          <div className="drag-strip" />
          <p className={styles.nothing}>{isForum ? FORUM : <NoNebulas />}</p>
        </>
      )}
    </main>
  );
}

const FORUM = "This version of Nimbro can't show forums yet.";

function NoNebulas() {
  const { onSettings } = useHere().actions;
  const canMake = useConstellation((detail) => can(detail, "manageNebulas")) && onSettings;
  return `This constellation has no nebulas yet.${canMake ? " Make one from the menu by its name." : ""}`;
}

/** What is to be known before one writes. */
function Bars() {
  const { constellationId } = useHere();
  const isHeld = useConstellation((detail) => detail.me.raidHold);
  const { ReconnectingBanner, RaidBanner } = constellationSlots;
  return (
    <div className={styles.bars}>
      {ReconnectingBanner && <ReconnectingBanner />}
      {RaidBanner && <RaidBanner constellationId={constellationId} />}
      {isHeld && (
        // Apart, since of bars side by side only the first shows.
        <div>
          <NoticeBar icon={<ClockIcon size={18} />} buttons={null}>
            You joined during a busy moment, so your messages wait for a moderator before they show.
          </NoticeBar>
        </div>
      )}
    </div>
  );
}
