import { Badge } from "../../../foundation/controls/Badge";
import { entering } from "../../../foundation/motion/entrances";
import { countText } from "../../../foundation/text/countText";
import { InVoiceCount } from "../voice/InVoiceCount";
import type { Told } from "./news";
import styles from "./RowBadge.module.css";

/** The one thing that a row tells. */
export function RowBadge({ what, count }: Told) {
  switch (what) {
    case "mentions":
      return (
        <span className={styles.mention} title="You were mentioned" {...entering("pop")}>
          <Badge count={count} label={`${count} ${count === 1 ? "mention" : "mentions"}`}>
            @{count > 1 && count}
          </Badge>
        </span>
      );
    case "unread":
      return (
        <span className={styles.mark} {...entering("pop")}>
          <Badge count={count} label={`${countText(count)} unread`}>
            {countText(count)}
          </Badge>
        </span>
      );
    case "live":
      return (
        <span className={styles.mark}>
          <Badge count={count}>LIVE</Badge>
        </span>
      );
    case "voice":
      return <InVoiceCount count={count} />;
    case "followers":
      return <small>{count} follow</small>;
  }
}
