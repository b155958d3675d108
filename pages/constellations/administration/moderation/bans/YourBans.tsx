import { useState } from "react";
import type { MyBan } from "../../../../../bridge/records/constellations/NightWatch";
import { useKeptCopy } from "../../../../foundation/answers/keptCopy";
import { Button } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { Item } from "../../../../foundation/rows/Item";
import { CardList } from "../../../../foundation/rows/Section";
import { useMinuteClock, useTimeZone } from "../../../../foundation/time/minuteClock";
import { modAgo } from "../../basics/nightWatch/words";
import { myBans } from "./myBans";
import { mayAppeal, statusLine } from "./texts";
import { WriteAppeal } from "./WriteAppeal";
import styles from "./YourBans.module.css";

/** Where I am banned, and how that stands. */
export function YourBans() {
  const known = useKeptCopy(myBans);
  if (!known || known.bans.length === 0) return null;
  return (
    <section aria-label="Your bans" className={styles.bans}>
      <h2>Your bans</h2>
      <CardList>
        {known.bans.map((ban) => (
          // The focus stays here when the button has gone.
          <li key={ban.constellation.id} tabIndex={-1}>
            <Ban ban={ban} now={known.now} />
          </li>
        ))}
      </CardList>
    </section>
  );
}

function Ban({ ban, now }: { ban: MyBan; now: number }) {
  const [isWriting, setIsWriting] = useState(false);
  const { constellation, createdAt, reason } = ban;
  const ago = useMinuteClock(() => modAgo(createdAt));
  useTimeZone();
  return (
    <>
      <Item
        name={<EmojiText text={`You were banned from ${constellation.name}`} />}
        actions={
          mayAppeal(ban, now) && (
            <Button small look="quiet" onClick={() => setIsWriting(true)}>
              Appeal
            </Button>
          )
        }
      >
        <p>
          <EmojiText text={`${ago}${reason ? ` · Reason: “${reason}”` : ""}`} />
        </p>
        <p>
          <EmojiText text={statusLine(ban, now)} />
        </p>
      </Item>
      {isWriting && <WriteAppeal ban={ban} onClose={() => setIsWriting(false)} />}
    </>
  );
}
