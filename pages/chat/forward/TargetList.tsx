import { memo } from "react";
import type { ForwardTarget } from "../../../bridge/records/Forwarding";
import { ConstellationIcon } from "../../constellations/basics/ConstellationIcon";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Checkbox } from "../../foundation/controls/Checkbox";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GroupIcon } from "../../foundation/icons/people";
import styles from "./TargetList.module.css";
import { matching, TARGETS_MAX } from "./targets";

const FACE_SIZE = 36;

interface Props {
  /** None until they have come. */
  targets: readonly ForwardTarget[] | null;
  loading: boolean;
  query: string;
  picked: readonly string[];
  onToggle: (conversationId: string) => void;
}

/** Typing the note does not draw it again: it may hold hundreds of chats. */
export const TargetList = memo(function TargetList(props: Props) {
  const { targets, loading, query, picked, onToggle } = props;
  const shown = targets && matching(targets, query);
  const nothing = query ? `Nothing matches “${query}”.` : "No chats to forward to yet.";
  return (
    <fieldset className={styles.list} aria-label={query ? "Results" : "Recent"}>
      {!query && <p className={styles.heading}>RECENT</p>}
      {loading && <p className={styles.empty}>Loading your chats…</p>}
      {shown?.length === 0 && <p className={styles.empty}>{nothing}</p>}
      {shown?.map((target) => {
        const { conversationId, title, subtitle } = target;
        const checked = picked.includes(conversationId);
        return (
          <Checkbox
            key={conversationId}
            row
            checked={checked}
            disabled={!checked && picked.length >= TARGETS_MAX}
            onChange={() => onToggle(conversationId)}
          >
            <Face target={target} />
            <span className={styles.words}>
              <strong>
                <EmojiText text={title} />
              </strong>{" "}
              {subtitle && (
                <small>
                  <EmojiText text={subtitle} />
                </small>
              )}
            </span>
          </Checkbox>
        );
      })}
    </fieldset>
  );
});

function Face({ target }: { target: ForwardTarget }) {
  const { title, subtitle } = target;
  if (target.kind === "dm") {
    const { userId, avatarVersion } = target;
    return <Avatar id={userId} name={title} avatarVersion={avatarVersion} size={FACE_SIZE} />;
  }
  if (target.kind === "nebula") {
    return (
      <ConstellationIcon
        id={target.constellationId}
        name={subtitle ?? title}
        color={target.color ?? "violet"}
        iconVersion={target.iconVersion}
        size={FACE_SIZE}
      />
    );
  }
  return (
    <span className={styles.group}>
      <GroupIcon size={20} />
    </span>
  );
}
