import { Tag } from "../../../../foundation/controls/Badge";
import { LinkButton } from "../../../../foundation/controls/Button";
import { Select } from "../../../../foundation/controls/Select";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { CardList, Empty } from "../../../../foundation/rows/Section";
import { nameOnDiscord } from "./bridging";
import styles from "./Channels.module.css";
import { BridgedIcon, ChannelName } from "./marks";
import { choicesOf, isMatched, NEW, OFF, type Plan, type Row } from "./plan";

interface Props {
  plan: Plan;
  busy: boolean;
  onPick: (pick: string, channelIds: string[]) => void;
}

/** Those on Discord, each with what it is to go with. */
export function Channels({ plan, busy, onPick }: Props) {
  const { rows, mayMake } = plan;
  const groups = [...new Set(rows.map(({ group }) => group))];
  const left = rows.filter(({ pick }) => pick === OFF).map(({ id }) => id);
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
                <li key={row.id} className={styles.row}>
                  <span className={styles.name} title={row.name}>
                    <ChannelName {...row} />
                  </span>
                  <span className={styles.arrow} data-on={row.pick !== OFF}>
                    <BridgedIcon />
                  </span>
                  <Select
                    aria-label={`Nebula for ${nameOnDiscord(row)}`}
                    data-autofocus={row === rows[0]}
                    options={choicesOf(row, plan)}
                    value={row.pick}
                    disabled={busy}
                    onChange={(pick) => onPick(pick, [row.id])}
                  />
                  <Mark row={row} plan={plan} />
                </li>
              ))}
          </CardList>
        </section>
      ))}
      {mayMake && left.length > 0 && (
        <LinkButton
          disabled={busy}
          onClick={({ currentTarget }) => {
            passFocusUp(currentTarget);
            onPick(NEW, left);
          }}
        >
          + Make new nebulas for the {left.length} unpaired
        </LinkButton>
      )}
    </div>
  );
}

function Mark({ row, plan }: { row: Row; plan: Plan }) {
  if (row.pick === NEW) return <Tag>New nebula</Tag>;
  return isMatched(row, plan) && <Tag tone="success">Matched</Tag>;
}
