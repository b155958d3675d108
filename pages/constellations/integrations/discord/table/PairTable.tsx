import type { ReactNode } from "react";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { LinkButton } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { useRowKeys } from "../../../../foundation/rowKeys";
import { Section, SmallPrint } from "../../../../foundation/rows/Section";
import { useConstellation, useHere } from "../../../basics/here";
import { refreshBridge } from "../bridge";
import { ChannelRow } from "./ChannelRow";
import { freeNebulas, groupsOf, PAIRS_MAX, type TableProps } from "./lines";
import { Marked } from "./Marked";
import styles from "./PairTable.module.css";

const WORDS = {
  text: {
    title: "Channels",
    about:
      "New nebulas are ordinary nebulas in the category with the same name as their Discord one (or your first category). Unpairing keeps the nebula and its messages. Role-only nebulas can’t be bridged.",
  },
  voice: {
    title: "Voice channels",
    about: "Voice pairs show who’s in each room on the other side. No sound crosses over.",
  },
};

/** The channels of one kind, each beside its nebula. The arrow keys walk them. */
export function PairTable(props: TableProps) {
  const { kind, bridge, pairs } = props;
  const { title, about } = WORDS[kind];
  const name = useConstellation((detail) => detail.name);
  const nebulas = useConstellation((detail) => detail.nebulas);
  const categories = useConstellation((detail) => detail.categories);
  const free = freeNebulas(props, { nebulas, categories });
  const groups = groupsOf(props);
  const ids = groups.flatMap(([, lines]) => lines.map(({ id }) => id));
  const { tabStop, keys } = useRowKeys({ mark: "data-channel", ids, openId: null });
  return (
    <Section title={title} action={<Count {...props} />}>
      <div className={styles.table} {...keys}>
        <div className={styles.head}>
          <span>
            <EmojiText text={bridge.guildName} /> · Discord
          </span>
          <span>
            <EmojiText text={name} /> · Nimbro
          </span>
        </div>
        {groups.map(([group, lines]) => (
          <Group key={group} name={group}>
            {lines.map((line) => (
              <li key={line.id} data-channel={line.id}>
                <ChannelRow
                  {...{ kind, line, free, tabStop }}
                  isFull={pairs.length >= PAIRS_MAX[kind]}
                />
              </li>
            ))}
          </Group>
        ))}
        {free.length > 0 && (
          <Group name="Only on Nimbro">
            {free.map((nebula) => (
              <li key={nebula.id} className={styles.row}>
                <span className={styles.quiet}>Not in Discord</span>
                <span />
                <span>
                  <Marked kind={kind} name={nebula.name} />
                </span>
                <span className={styles.quiet}>Nimbro only</span>
              </li>
            ))}
          </Group>
        )}
      </div>
      <SmallPrint>{about}</SmallPrint>
    </Section>
  );
}

function Count({ kind, pairs }: TableProps) {
  const { constellationId } = useHere();
  const [busy, once] = useBusy();
  return (
    <div className={styles.count}>
      <span>
        {pairs.length} of {PAIRS_MAX[kind]}
      </span>
      <LinkButton aria-busy={busy} onClick={() => once(() => refreshBridge(constellationId))}>
        Refresh Discord channels
      </LinkButton>
    </div>
  );
}

const Group = ({ name, children }: { name: string; children: ReactNode }) => (
  <section>
    <h3 className={styles.group}>
      <EmojiText text={name} />
    </h3>
    <ul aria-label={name}>{children}</ul>
  </section>
);
