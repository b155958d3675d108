import { useState } from "react";
import { LinkButton } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { CardList, Empty } from "../../../../foundation/rows/Section";
import { ChannelItem } from "./ChannelItem";
import styles from "./Channels.module.css";
import { NEW, OFF, type Picks, type Plan } from "./plan";

interface Props {
  plan: Plan;
  busy: boolean;
  onPick: (more: Picks) => void;
}

const NONE: ReadonlySet<string> = new Set();

/** Those on Discord, each with what it is to go with. */
export function Channels({ plan, busy, onPick }: Props) {
  const { free, rows, picked, mayMake } = plan;
  /** Only its list leaves out what others have picked: all lists anew would hold up each pick. */
  const [focused, setFocused] = useState("");
  const groups = [...new Set(rows.map(({ group }) => group))];
  const left = rows.filter(({ pick }) => pick === OFF);
  return (
    <div tabIndex={-1} className={styles.channels}>
      <p className={styles.note}>
        Nothing crosses over until a Discord channel is paired with a nebula. Same-name ones are
        already matched. Pick a nebula for the rest{mayMake && ", or make a new one right here"}.
      </p>
      {rows.length === 0 && (
        <Empty>
          Every channel Nimbro Bridge can see is already paired. Check its permissions in Discord if
          a channel is missing.
        </Empty>
      )}
      {rows.length > 0 && (
        <p className={styles.heads}>
          <span>Discord channel</span>
          <span>Nimbro nebula</span>
        </p>
      )}
      {groups.map((group) => (
        <section key={group} className={styles.group}>
          <h3 className={styles.title}>
            <EmojiText text={group} />
          </h3>
          <CardList>
            {rows
              .filter((row) => row.group === group)
              .map((row) => (
                <ChannelItem
                  key={row.id}
                  {...row}
                  {...{ free, mayMake, busy, onPick }}
                  picked={row.id === focused ? picked : NONE}
                  onFocus={setFocused}
                  isFirst={row === rows[0]}
                />
              ))}
          </CardList>
        </section>
      ))}
      {mayMake && left.length > 0 && (
        <LinkButton
          disabled={busy}
          onClick={({ currentTarget }) => {
            passFocusUp(currentTarget);
            onPick(new Map(left.map(({ id }) => [id, NEW])));
          }}
        >
          + Make new nebulas for the {left.length} unpaired
        </LinkButton>
      )}
    </div>
  );
}
