import { memo } from "react";
import { Tag } from "../../../../foundation/controls/Badge";
import { Select } from "../../../../foundation/controls/Select";
import { BridgeIcon } from "../BridgeIcon";
import { Marked } from "../table/Marked";
import { nameOnDiscord } from "./bridging";
import styles from "./Channels.module.css";
import { choicesOf, NEW, OFF, type Picks, type Plan, type Row } from "./plan";

interface Props extends Row, Pick<Plan, "free" | "picked" | "mayMake"> {
  isFirst: boolean;
  busy: boolean;
  onFocus: (id: string) => void;
  onPick: (more: Picks) => void;
}

/** A channel with what it is to go with. Each has a long list to choose from. */
export const ChannelItem = memo(function ChannelItem(props: Props) {
  const { id, name, kind, match, pick, isFirst, busy, onFocus, onPick } = props;
  return (
    <li className={styles.row}>
      <Marked kind={kind} name={name} />
      <span className={styles.arrow} data-on={pick !== OFF}>
        <BridgeIcon size={16} />
      </span>
      <Select
        aria-label={`Nebula for ${nameOnDiscord(props)}`}
        data-autofocus={isFirst}
        options={choicesOf(props, props)}
        value={pick}
        disabled={busy}
        onFocus={() => onFocus(id)}
        onChange={(next) => onPick(new Map([[id, next]]))}
      />
      {pick === NEW && <Tag>New nebula</Tag>}
      {pick === match && <Tag tone="success">Matched</Tag>}
    </li>
  );
});
