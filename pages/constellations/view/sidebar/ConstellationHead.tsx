/*
 * Draws the top of the sidebar: icon, name, head count and the button that opens HeadMenu. The
 * menu does not show dialogs itself; it reports a name through onOpen, which is kept here as
 * dialog and picks the one to draw. Closing any of them sets dialog back to null, so at most one
 * is open.
 */
import { useState } from "react";
import { memberCountLabel } from "../../../chat/basics/titles";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useMenuButton } from "../../../foundation/menus/useMenuButton";
import { onlineCountOf } from "../../basics/details";
import { HereIcon } from "../../basics/HereIcon";
import { useConstellation, useHere } from "../../basics/here";
import { canOpenSettings } from "../../basics/rights";
import { constellationSlots } from "../../basics/slots";
import { LeaveConstellation } from "../LeaveConstellation";
import { YourRoles } from "../welcome/YourRoles";
import styles from "./ConstellationHead.module.css";
import { type HeadDialog, HeadMenu } from "./HeadMenu";
import { SlidersIcon } from "./icons";

/** Which constellation it is, how many people are in it, and what can be done with it. */
export function ConstellationHead() {
  const { constellationId } = useHere();
  const name = useConstellation((detail) => detail.name);
  // Changes only the button's wording; the menu opens either way and checks rights for its own
  // entries.
  const mayManage = useConstellation(canOpenSettings);
  // opener is spread on the button, and menu, while there is one, gives HeadMenu its place and its
  // onClose.
  const { opener, menu } = useMenuButton();
  // Held here and not in HeadMenu, so that a dialog outlives the menu it was chosen from.
  const [dialog, setDialog] = useState<HeadDialog | null>(null);
  // Either slot may be empty, so those two dialogs need their component as well as their name.
  const { NotifySettings, YourAnswers } = constellationSlots;
  const close = () => setDialog(null);
  return (
    <header className={styles.head}>
      <HereIcon size={32} />
      <JoinedStars />
      <button
        type="button"
        className={styles.options}
        aria-label={`${mayManage ? "Manage" : "Options for"} ${name}`}
        {...opener}
      >
        <SlidersIcon size={14} />
        {mayManage ? "Manage" : "Options"}
      </button>
      <div className={styles.words}>
        <h2 className={styles.name}>
          <EmojiText text={name} />
        </h2>
        <PeopleCount />
      </div>
      {menu && <HeadMenu {...menu} onOpen={setDialog} />}
      {dialog === "leave" && <LeaveConstellation onClose={close} />}
      {dialog === "notifications" && NotifySettings && (
        <NotifySettings constellationId={constellationId} onClose={close} />
      )}
      {dialog === "roles" && <YourRoles onClose={close} />}
      {dialog === "answers" && YourAnswers && (
        <YourAnswers constellationId={constellationId} onClose={close} />
      )}
    </header>
  );
}

/**
 * Reads the counts on its own, so that people coming and going need only this line drawn again.
 */
function PeopleCount() {
  const all = useConstellation(({ memberCount }) => memberCount);
  const online = useConstellation(onlineCountOf);
  return (
    <p>
      {memberCountLabel(all)} · {online} online
    </p>
  );
}

/** A small constellation. */
const JoinedStars = () => (
  <svg className={styles.stars} viewBox="0 0 84 24" width={84} height={24} aria-hidden="true">
    <path d="M4 16 22 7 41 14 60 5 80 12" />
    <circle cx="4" cy="16" r="1.5" />
    <circle cx="22" cy="7" r="2" />
    <circle cx="41" cy="14" r="1.5" />
    <circle cx="60" cy="5" r="2.5" />
    <circle cx="80" cy="12" r="1.5" />
  </svg>
);
