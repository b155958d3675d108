import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { RaisedHand, Stage } from "../../../../bridge/records/constellations/Stage";
import { answerOf, isMe } from "../../../foundation/answers/session";
import { Tag } from "../../../foundation/controls/Badge";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Card } from "../../../foundation/rows/Section";
import { SelectRow } from "../../../foundation/rows/SelectRow";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { type Press, useOnce } from "../../../foundation/rows/useOnce";
import { STAGE_SPEAKER_CHOICES } from "../../basics/choices";
import { useStageIn } from "../../basics/details";
import { useConstellation, useHere } from "../../basics/here";
import { can } from "../../basics/rights";
import { forgetStage, tellProblem } from "../../basics/stage/onStage";
import { stageApi } from "../../basics/stage/stageApi";
import styles from "./StageControls.module.css";
import { StageFace, useName } from "./StageFace";
import { grouped, upFor } from "./texts";

const OFFERED_MOVES = 3;

interface Props {
  nebula: Nebula;
}

/** Beside a live stage, for those who run it. */
export function StageControls({ nebula }: Props) {
  const stage = useStageIn(useHere().constellationId, nebula.id);
  const mayManage = useConstellation((detail) => can(detail, "manageStages"));
  return mayManage && stage && <Panel nebula={nebula} stage={stage} />;
}

function Panel({ nebula: { id: nebulaId, name }, stage }: Props & { stage: Stage }) {
  const { hands = [], handCount, handsOn, listenerChat, speakerLimit, speakers } = stage;
  const { constellationId } = useHere();
  const ownerId = useConstellation((detail) => detail.ownerId);
  const { once } = useOnce();

  const change = (changes: Parameters<typeof stageApi.change>[2]) =>
    void answerOf(stageApi.change(constellationId, nebulaId, changes), tellProblem);
  const limits = [...new Set([...STAGE_SPEAKER_CHOICES, speakerLimit])].sort((a, b) => a - b);
  const movable = speakers.filter(({ userId }) => !isMe(userId) && userId !== ownerId);

  async function end(): Promise<void> {
    const answer = await answerOf(stageApi.end(constellationId, nebulaId), tellProblem);
    if (answer?.ok) forgetStage(nebulaId);
  }

  return (
    <aside className={styles.panel} aria-label="Stage controls" tabIndex={-1}>
      <header className={`${styles.head} drag-area`}>
        <h2>Raised hands · {grouped(handCount)}</h2>
        <Tag tone="neutral">Moderators only</Tag>
      </header>
      {hands.length === 0 ? (
        <p className={styles.nobody}>No hands up.</p>
      ) : (
        <ul className={styles.hands}>
          {hands.map((hand) => (
            <Hand
              key={hand.userId}
              {...hand}
              invite={once(() =>
                answerOf(stageApi.invite(constellationId, nebulaId, hand.userId), tellProblem),
              )}
            />
          ))}
        </ul>
      )}
      <div className={styles.controls}>
        <h2>Stage controls</h2>
        <Card>
          <SwitchRow
            label="Hands up allowed"
            on={handsOn}
            onChange={(handsOn) => change({ handsOn })}
          />
          <SwitchRow
            label={<EmojiText text={`Listeners can chat in #${name}`} />}
            on={listenerChat}
            onChange={(listenerChat) => change({ listenerChat })}
          />
          <SelectRow
            label="Speaker limit"
            options={limits.map((value) => ({ value, label: `${value}` }))}
            value={speakerLimit}
            onChange={(speakerLimit) => change({ speakerLimit })}
          />
        </Card>
        {movable.slice(0, OFFERED_MOVES).map(({ userId }) => (
          <MoveButton
            key={userId}
            userId={userId}
            {...once(() =>
              answerOf(stageApi.audience(constellationId, nebulaId, userId), tellProblem),
            )}
          />
        ))}
        <Button small look="danger" {...once(end)}>
          End the stage for everyone
        </Button>
      </div>
    </aside>
  );
}

function Hand({ userId, at, invite }: RaisedHand & { invite: Press }) {
  const name = useName(userId);
  return (
    <li>
      <StageFace id={userId} size={32} />
      <span className={styles.name}>
        <EmojiText text={name} />
      </span>
      <small>{upFor(at)}</small>
      <Button small look="quiet" {...invite} aria-label={`Invite ${name}`}>
        Invite
      </Button>
    </li>
  );
}

function MoveButton({ userId, ...press }: Press & { userId: string }) {
  const name = useName(userId);
  return (
    <Button small look="quiet" {...press}>
      <span className={styles.name}>
        <EmojiText text={`Move ${name} to audience`} />
      </span>
    </Button>
  );
}
