import type { TableMember } from "../../../../bridge/records/tabletop/TableState";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Tag } from "../../../foundation/controls/Badge";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { setRole } from "../../basics/actions/steering";
import { useCf, useCfStore } from "../../basics/cf";
import styles from "./PlayersStep.module.css";
import step from "./step.module.css";
import type { Story } from "./story/story";

/** Who can come to the table, and who runs it too. */
export function PlayersStep({ isContinuing, level }: Pick<Story, "isContinuing" | "level">) {
  const members = useCf(({ t }) => t.members);
  const place = useCf(({ t }) => (t.campaign.home.kind === "nebula" ? "voice nebula" : "group"));
  return (
    <div className={step.step}>
      <p>
        {`Everyone in this ${place} can open the table. People who join show up here; make someone a co-game master so they can run things with you.`}
      </p>
      <ul aria-label="Who’s at the table" className={styles.members}>
        {members.map((member) => (
          <Member key={member.userId} member={member} />
        ))}
      </ul>
      {members.length <= 1 && (
        <p>
          No one else has opened it yet. Light Campfire in a call and everyone there sees “Join”.
        </p>
      )}
      <p>
        {isContinuing
          ? `When they join, they’re asked to bring their character at level ${level}.`
          : "When they join, the character builder walks them through making a character."}
      </p>
    </div>
  );
}

function Member({ member: { userId, role, user } }: { member: TableMember }) {
  const cf = useCfStore();
  const isMe = useCf(({ me }) => me.id === userId);
  const name = user?.displayName || "Someone";
  return (
    <li>
      <Avatar id={userId} name={name} avatarVersion={user?.avatarVersion} size={36} />
      <span className={styles.name}>
        <EmojiText text={isMe ? `${name} (you)` : name} />
      </span>
      {isMe ? (
        <Tag>Game master</Tag>
      ) : (
        <Checkbox
          aria-label={`Co-game master: ${name}`}
          checked={role === "gm"}
          onChange={(runs) => void setRole(cf, userId, runs ? "gm" : "player")}
        >
          Co-game master
        </Checkbox>
      )}
    </li>
  );
}
