import type { StoreApi } from "zustand";
import type { DiscordPair } from "../../../../../bridge/records/constellations/DiscordBridge";
import type { Nebula } from "../../../../../bridge/records/constellations/Nebula";
import { Tag } from "../../../../foundation/controls/Badge";
import { Select } from "../../../../foundation/controls/Select";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { tabStopRef } from "../../../../foundation/rowKeys";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { useConstellation, useNebula } from "../../../basics/here";
import { nebulaLabel } from "../../../basics/nebulas/gates";
import { can } from "../../../basics/rights";
import { discordApi } from "../bridge";
import { ChangeButton } from "../ChangeButton";
import { newNebulaName, type PairKind } from "../pairing";
import { useBridgeChange } from "../useBridgeChange";
import { type Line, PAIRS_MAX } from "./lines";
import { Marked } from "./Marked";
import styles from "./PairTable.module.css";

interface Props {
  kind: PairKind;
  line: Line;
  free: readonly Nebula[];
  /** No further pair has room. */
  isFull: boolean;
  tabStop: StoreApi<string>;
}

/** Tab leads from the row to what can be done with it. */
export function ChannelRow(props: Props) {
  const { kind, line, isFull, tabStop } = props;
  const { id, name, pair, isNew } = line;
  return (
    <article ref={tabStopRef(tabStop, id)} aria-label={name} className={styles.row}>
      <span className={styles.channel}>
        <Marked kind={kind} name={name} />
        {isNew && <Tag>New on Discord</Tag>}
      </span>
      <span aria-hidden="true" className={styles.arrow} data-paired={pair !== undefined}>
        {pair ? "⇄" : "→"}
      </span>
      {pair ? (
        <Paired {...props} pair={pair} />
      ) : (
        <>
          {isFull ? (
            <span className={styles.quiet}>Up to {PAIRS_MAX[kind]} pairs</span>
          ) : (
            <Choice {...props} />
          )}
          <span className={styles.quiet}>Discord only</span>
        </>
      )}
    </article>
  );
}

function Paired({ kind, line, pair, tabStop }: Props & { pair: DiscordPair }) {
  const nebula = useNebula(pair.nebulaId);
  const stop = tabStopRef(tabStop, line.id);
  const { unpair, unpairVoice, setPaused } = discordApi;
  return (
    <>
      <span>
        <Marked kind={kind} name={nebula?.name ?? "nebula"} />
      </span>
      <span className={styles.acts}>
        {kind === "text" && (
          <>
            <Tag tone={pair.paused ? "neutral" : "success"}>{pair.paused ? "Paused" : "Live"}</Tag>
            <ChangeButton link stop={stop} send={(id) => setPaused(id, pair.id, !pair.paused)}>
              {pair.paused ? "Resume" : "Pause"}
            </ChangeButton>
          </>
        )}
        <ChangeButton
          link
          stop={stop}
          send={(id) => (kind === "voice" ? unpairVoice : unpair)(id, pair.id)}
        >
          Unpair
        </ChangeButton>
      </span>
    </>
  );
}

/** With which nebula it goes. */
function Choice({ kind, line: { id, name }, free, tabStop }: Props) {
  const mayMake = useConstellation((detail) => can(detail, "manageNebulas"));
  const stop = tabStopRef(tabStop, id);
  const { disabled, ref, change } = useBridgeChange<HTMLSelectElement>(stop);
  const isNone = free.length === 0;
  const first = mayMake ? "or pick a nebula…" : "Pick a nebula…";
  const newName = nebulaLabel({ kind, name: newNebulaName(name, kind) });
  return (
    <span className={styles.choice}>
      {mayMake && (
        <ChangeButton
          stop={stop}
          title="Makes an ordinary nebula with this name, in the matching category"
          send={(constellationId) => discordApi.pair(constellationId, id, { newNebula: true })}
        >
          <span>
            + New <EmojiText text={newName} />
          </span>
        </ChangeButton>
      )}
      <Select
        ref={ref}
        aria-label={`Pair Discord ${nebulaLabel({ kind, name })} with a nebula`}
        disabled={disabled || isNone}
        options={[
          { value: "", label: isNone ? "No free nebulas" : first, disabled: true },
          ...free.map((nebula) => ({
            value: nebula.id,
            label: nebulaLabel(nebula),
          })),
        ]}
        value=""
        // It goes once they are paired.
        onInput={({ currentTarget }) => passFocusUp(currentTarget)}
        onChange={(nebulaId) =>
          change((constellationId) => discordApi.pair(constellationId, id, { nebulaId }))
        }
      />
    </span>
  );
}
