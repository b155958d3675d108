import { useId } from "react";
import { Tag } from "../../../../foundation/controls/Badge";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { useConstellation } from "../../../basics/here";
import { BridgeIcon } from "../BridgeIcon";
import { Marked } from "../table/Marked";
import styles from "./NebulasAfter.module.css";
import type { NebulaAfter } from "./plan";

/** A long list has nothing else in it that could take the focus. */
const KEYS_SCROLL = { tabIndex: 0 };

/** What the constellation has once the chosen pairs are made. */
export function NebulasAfter({ nebulas }: { nebulas: readonly NebulaAfter[] }) {
  const titleId = useId();
  const name = useConstellation((detail) => detail.name);
  return (
    <section aria-labelledby={titleId} className={styles.after}>
      <h3 id={titleId} className={styles.title}>
        <EmojiText text={`${name} after this`} />
      </h3>
      <ul {...KEYS_SCROLL}>
        {nebulas.map(({ id, name, kind, isNew, isBridged }) => (
          <li key={id} data-bridged={isBridged}>
            <Marked kind={kind} name={name} />
            {isNew && <Tag>NEW</Tag>}
            {isBridged && (
              <span role="img" aria-label="Bridged with Discord">
                <BridgeIcon />
              </span>
            )}
          </li>
        ))}
      </ul>
      <p>
        New nebulas are ordinary nebulas in the matching category. Move, rename or unpair them any
        time.
      </p>
    </section>
  );
}
