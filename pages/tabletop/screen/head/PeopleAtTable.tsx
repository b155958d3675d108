import { Avatar } from "../../../foundation/avatars/Avatar";
import { useCf } from "../../basics/cf";
import styles from "./PeopleAtTable.module.css";

const MOST = 10;

/** Those of the campaign, and which of them are here. A small window has no room for them. */
export function PeopleAtTable() {
  const members = useCf(({ t }) => t.members);
  const present = useCf(({ t }) => t.present);
  return (
    <ul aria-label="At the table" className={styles.people}>
      {members.slice(0, MOST).map(({ userId, role, user }) => {
        const name = user?.displayName || "Someone";
        const isHere = present.includes(userId);
        const tip = [name, role === "gm" && " (game master)", !isHere && " (away)"];
        return (
          <li key={userId} title={tip.filter(Boolean).join("")} data-here={isHere}>
            <Avatar id={userId} name={name} avatarVersion={user?.avatarVersion} size={28} />
            <span>{`${name}, ${isHere ? "at the table" : "away"}`}</span>
          </li>
        );
      })}
    </ul>
  );
}
