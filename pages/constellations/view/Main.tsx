import { type ComponentType, useEffect, useLayoutEffect } from "react";
import type { Nebula } from "../../../bridge/records/constellations/Nebula";
import { NoticeBar } from "../../desktop/bars/NoticeBar";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { ClockIcon } from "../../foundation/icons/editing";
import { isNebulaThere } from "../basics/details";
import {
  useAwaitedNebulaId,
  useConstellation,
  useHere,
  useNebula,
  useOpenNebulaId,
} from "../basics/here";
import { useAwaitedJump } from "../basics/nebulas/jumps";
import { hasChat } from "../basics/nebulas/nebulas";
import { waitForChat } from "../basics/nebulas/stepsIn";
import { can } from "../basics/rights";
import { constellationSlots } from "../basics/slots";
import { stayIn, useConstellationsPhase } from "../basics/ways/phase";
import { Aside } from "./Aside";
import { keepOnlyIn, openThread, useBeside } from "./beside";
import { NebulaChat } from "./chat/NebulaChat";
import { Forum } from "./forum/Forum";
import styles from "./Main.module.css";
import { StageView } from "./stage/StageView";
import { VoiceStage } from "./voice/VoiceStage";

/** What the nebulas show that have something else at first than what people write in them. */
const FIRST: Partial<Record<Nebula["kind"], ComponentType<{ nebula: Nebula }>>> = {
  voice: VoiceStage,
  stage: StageView,
  forum: Forum,
};

/** In the place of a nebula that I was led to, until a new load tells whether it is there for me. */
function Awaited({ nebulaId }: { nebulaId: string }) {
  const { constellationId } = useHere();
  useEffect(waitForChat, []);
  useEffect(
    () =>
      whileWanted(
        isNebulaThere(constellationId, nebulaId),
        (isThere) => isThere || stayIn({ constellationId, nebulaId: null }),
      ),
    [constellationId, nebulaId],
  );
  return (
    <p role="status" className={styles.nothing}>
      Loading…
    </p>
  );
}

/** In the nebula that shows, whatever else comes to be the first. */
function Staying({ nebulaId }: { nebulaId: string | null }) {
  const { constellationId } = useHere();
  const isStaying = useConstellationsPhase(
    (flight) => flight.hasArrived && flight.nebulaId === nebulaId,
  );
  useLayoutEffect(() => {
    if (!isStaying) stayIn({ constellationId, nebulaId });
  }, [isStaying, constellationId, nebulaId]);
  return null;
}

/** The nebula that is open, and what stands beside it. */
export function Main() {
  const awaitedId = useAwaitedNebulaId();
  const openId = useOpenNebulaId();
  const nebulaId = awaitedId ?? openId;
  const nebula = useNebula(openId);
  const showsChat = useBeside(({ chatOf }) => chatOf === nebulaId);
  const { constellationId } = useHere();
  const jump = useAwaitedJump(openId);
  useLayoutEffect(() => keepOnlyIn(nebulaId), [nebulaId]);
  // Only the chat that a message lies in can show it.
  useLayoutEffect(() => {
    if (!jump) return;
    const { nebulaId, threadId } = jump;
    if (threadId) openThread(constellationId, { id: threadId, nebulaId });
    else useBeside.setState({ chatOf: nebulaId });
  }, [jump, constellationId]);

  const First = nebula && FIRST[nebula.kind];
  const isChatOpen = !First || (showsChat && hasChat(nebula));
  return (
    <>
      {!awaitedId && <Staying nebulaId={openId ?? null} />}
      <main className={styles.main}>
        {!nebula ? (
          <>
            <div className="drag-strip" />
            {awaitedId ? <Awaited key={awaitedId} nebulaId={awaitedId} /> : <NoNebulas />}
          </>
        ) : isChatOpen ? (
          <>
            <Bars />
            <div className={styles.chat}>
              {First && <WayBack nebula={nebula} />}
              <NebulaChat key={nebula.id} nebulaId={nebula.id} />
            </div>
          </>
        ) : (
          First && <First key={nebula.id} nebula={nebula} />
        )}
      </main>
      <Aside nebula={nebula} hasChat={isChatOpen} />
    </>
  );
}

/** From the chat of a nebula to what it shows at first. */
function WayBack({ nebula: { kind, name } }: { nebula: Nebula }) {
  return (
    <button
      type="button"
      className={styles.back}
      onClick={() => useBeside.setState({ chatOf: null })}
    >
      Back to {kind === "stage" ? "the stage" : <EmojiText text={name} />}
    </button>
  );
}

function NoNebulas() {
  const canMake = useConstellation((detail) => can(detail, "manageNebulas"));
  return (
    <p className={styles.nothing}>
      This constellation has no nebulas yet.{canMake && " Make one from the menu by its name."}
    </p>
  );
}

/** What is to be known before one writes. */
function Bars() {
  const { constellationId } = useHere();
  const isHeld = useConstellation((detail) => detail.me.raidHold);
  const { ReconnectingBanner, RaidBanner } = constellationSlots;
  return (
    <div className={styles.bars}>
      {ReconnectingBanner && <ReconnectingBanner />}
      {RaidBanner && <RaidBanner constellationId={constellationId} />}
      {isHeld && (
        // Apart, since of bars side by side only the first shows.
        <div>
          <NoticeBar icon={<ClockIcon size={18} />} buttons={null}>
            You joined during a busy moment, so your messages wait for a moderator before they show.
          </NoticeBar>
        </div>
      )}
    </div>
  );
}
