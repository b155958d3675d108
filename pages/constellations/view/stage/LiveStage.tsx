import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Stage } from "../../../../bridge/records/constellations/Stage";
import { Tag } from "../../../foundation/controls/Badge";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { NewsRoom } from "../../../foundation/NewsRoom";
import { usePerson } from "../../basics/here";
import { useBeside } from "../beside";
import { Listeners } from "./Listeners";
import styles from "./LiveStage.module.css";
import { MyPlace } from "./MyPlace";
import { Speakers } from "./Speakers";
import { grouped, startedAgo } from "./texts";

interface Props {
  nebula: Nebula;
  stage: Stage;
}

export function LiveStage({ nebula: { id, name }, stage }: Props) {
  const { topic, startedBy, startedAt, listenerCount } = stage;
  const starter = usePerson(startedBy)?.displayName ?? "someone";
  return (
    <>
      <header className={`${styles.head} drag-area`}>
        <div>
          <h2 title={topic}>
            <EmojiText text={topic} />
          </h2>
          <p>
            <EmojiText
              text={`Stage in #${name} · started ${startedAgo(startedAt)} by ${starter}`}
            />
          </p>
        </div>
        <Tag tone="neutral">{`${grouped(listenerCount)} listening`}</Tag>
        <Button look="quiet" small onClick={() => useBeside.setState({ chatOf: id })}>
          Chat
        </Button>
      </header>
      <div className={styles.people}>
        <Speakers stage={stage} />
        <Listeners stage={stage} />
      </div>
      <NewsRoom />
      <MyPlace stage={stage} />
    </>
  );
}
