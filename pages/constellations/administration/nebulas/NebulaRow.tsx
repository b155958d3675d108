import { memo, useRef } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { GripIcon } from "../../../foundation/icons/people";
import { isFocusFree } from "../../../foundation/layers/focus";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { useHere, useNebula } from "../../basics/here";
import { NEBULA_ICONS } from "../../basics/icons";
import { rowKey } from "../../basics/nebulas/order";
import { adminApi } from "../basics/adminApi";
import { useChanges } from "../basics/changes";
import { DeleteLink } from "./DeleteLink";
import { GateTag } from "./GateTag";
import { NebulaEditor } from "./NebulaEditor";
import styles from "./NebulaRow.module.css";

function kindWord({ kind, readOnly, followers }: Nebula): string {
  if (kind === "announcement" && followers > 0) return `Announcements · ${followers} following`;
  if (kind === "announcement" || (kind === "text" && readOnly)) return "Announcements";
  return { voice: "Voice nebula", stage: "Stage", forum: "Star chart", text: "Text nebula" }[kind];
}

interface Props {
  id: string;
  mayEdit: boolean;
  isEdited: boolean;
  isDragged: boolean;
  /** What is dropped now would come before it. */
  isTarget: boolean;
  /** Gets the id of the one to edit, or null for none. */
  onEdit: (next: string | null | ((now: string | null) => string | null)) => void;
}

/** One nebula, or its editor. It is drawn again only for what changes in it. */
export const NebulaRow = memo(function NebulaRow(props: Props) {
  const { id, mayEdit, isEdited, isDragged, isTarget, onEdit } = props;
  const nebula = useNebula(id);
  const item = useRef<HTMLLIElement>(null);
  useAfterChange(isEdited, (isFirst) => {
    // The editor has taken it along.
    if (!isFirst && !isEdited && isFocusFree()) item.current?.querySelector("button")?.focus();
  });
  if (!nebula) return null;
  return (
    <li
      ref={item}
      className={styles.row}
      data-row={rowKey({ kind: "neb", id })}
      data-dragged={isDragged || undefined}
      data-target={isTarget || undefined}
      draggable={mayEdit && !isEdited}
    >
      {mayEdit && isEdited ? (
        <NebulaEditor nebula={nebula} onClose={() => onEdit((now) => (now === id ? null : now))} />
      ) : (
        <Told nebula={nebula} onEdit={mayEdit ? () => onEdit(id) : undefined} />
      )}
    </li>
  );
});

function Told({ nebula, onEdit }: { nebula: Nebula; onEdit?: () => void }) {
  const { id, kind, name, topic, visibility, roleIds } = nebula;
  const { constellationId } = useHere();
  const { run } = useChanges();
  const Icon = NEBULA_ICONS[kind];
  return (
    <>
      {onEdit && (
        <span className={styles.grip} title="Drag it, or press Alt+Shift+↑ or ↓">
          <GripIcon size={14} />
        </span>
      )}
      <span className={styles.kind}>
        <Icon size={18} />
      </span>
      <div className={styles.words}>
        <h4>
          <EmojiText text={name} />
        </h4>
        <p>
          {kindWord(nebula)}
          {topic && <EmojiText text={` · ${topic}`} />}
        </p>
      </div>
      {visibility === "roles" && <GateTag roleIds={roleIds} />}
      {onEdit && (
        <>
          <LinkButton onClick={onEdit}>Edit</LinkButton>
          <DeleteLink
            question={<EmojiText text={`Delete ${name} and all its messages?`} />}
            onDelete={() => run(() => adminApi.removeNebula(constellationId, id))}
          />
        </>
      )}
    </>
  );
}
