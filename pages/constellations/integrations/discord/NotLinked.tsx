import { Item } from "../../../foundation/rows/Item";
import { SmallPrint } from "../../../foundation/rows/Section";
import { AddToDiscord, Waiting } from "./AddToDiscord";
import styles from "./NotLinked.module.css";
import type { Arrival } from "./useArrival";

/** The way to a bridge. */
export const NotLinked = ({ isAwaited, onOpened }: Arrival) => (
  <div className={styles.page}>
    <ol className={styles.steps}>
      <li>
        <Item
          badge={<span className={styles.number}>1</span>}
          name="Add the Nimbro Bridge bot to your Discord server"
          actions={<AddToDiscord onOpened={onOpened} />}
        >
          <p>
            Opens Discord. You need “Manage Server” there. Nimbro learns which server you picked,
            nothing else about your account.
          </p>
          {isAwaited && <Waiting />}
        </Item>
      </li>
      <li data-later="true">
        <Item badge={<span className={styles.number}>2</span>} name="Pair channels with nebulas">
          <p>Right after, Nimbro asks which Discord channels go with which nebulas.</p>
        </Item>
      </li>
    </ol>
    <SmallPrint>Owner or “Edit constellation settings” only.</SmallPrint>
  </div>
);
