import { useEffect, useRef, useState } from "react";
import { LinkButton } from "../../../foundation/controls/Button";
import { PencilIcon } from "../../../foundation/icons/editing";
import { NicknameForm } from "./NicknameForm";
import styles from "./NicknameRow.module.css";

interface Props {
  userId: string;
  nickname: string | null;
  placeholder: string;
}

/** A name of my own for somebody. Another person's row starts afresh. */
export const NicknameRow = (props: Props) => <Row key={props.userId} {...props} />;

function Row(props: Props) {
  const [editing, setEditing] = useState(false);
  const row = useRef<HTMLDivElement>(null);

  // The focus comes back from the form, unless it has gone elsewhere meanwhile.
  useEffect(() => {
    if (!editing) return;
    return () => {
      if (document.activeElement === document.body) row.current?.querySelector("button")?.focus();
    };
  }, [editing]);

  if (editing) return <NicknameForm {...props} onClose={() => setEditing(false)} />;
  return (
    <div ref={row} className={styles.rest}>
      <LinkButton onClick={() => setEditing(true)}>
        <PencilIcon size={14} />
        {props.nickname ? "Change nickname" : "Give them a nickname"}
      </LinkButton>
    </div>
  );
}
