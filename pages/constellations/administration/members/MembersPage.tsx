import type { PointerEvent } from "react";
import { giveRoom } from "../../../foundation/giveRoom";
import { Sections } from "../../../foundation/rows/Section";
import { useConstellation } from "../../basics/here";
import { can } from "../../basics/rights";
import { Bans } from "./Bans";
import styles from "./MembersPage.module.css";
import { People } from "./People";
import { Requests } from "./Requests";

/** Until the pointer comes here, nothing can be about to be pressed, and who asks has room at once. */
function keepRoom({ currentTarget: { firstElementChild: room } }: PointerEvent): void {
  if (room instanceof HTMLElement) room.style.height ||= `${room.offsetHeight}px`;
}

export function MembersPage() {
  const mayLetIn = useConstellation((detail) => can(detail, "approveRequests"));
  const mayBan = useConstellation((detail) => can(detail, "ban"));
  return (
    // The focus comes here when what had it goes with its row.
    <div tabIndex={-1} className={styles.page} onPointerEnter={keepRoom}>
      {/* People ask at any time, and somebody below may be about to be kicked. */}
      <div className={styles.room}>
        <div ref={giveRoom}>{mayLetIn && <Requests />}</div>
      </div>
      <Sections>
        <People />
        {mayBan && <Bans />}
      </Sections>
    </div>
  );
}
