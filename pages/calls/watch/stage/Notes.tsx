/*
 * Draws the lines that go with the controls: who may pause and skip, the reaction buttons, and
 * what the site's player can't do. The rights come from the shared watch state, the player's
 * limits and details from the stage's own state. In full screen a hint on how to leave replaces
 * the rights, and the player's notes are left out, while the reactions stay.
 */
import { WATCH_REACTIONS, type WatchState } from "../../../../bridge/records/Watch";
import type { WatchSite } from "../../../../bridge/watchSites";
import { isMe } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { REACTION_LABEL } from "../texts";
import { letControl, react } from "../watching";
import styles from "./Notes.module.css";
import { useStarter } from "./names";
import { useStage } from "./stageState";
import { ReactionLight } from "./WatchFireflies";

/** Who may control the video. Whoever has put it on may change that. */
function ControlNote({ watch }: { watch: WatchState }) {
  const starter = useStarter(watch);
  const [busy, run] = useBusy();
  // The button offers the opposite of what holds now: with control at everyone it says Only me and
  // asks for starter. It is drawn only for the person who started the video.
  const isOpen = watch.control === "everyone";
  return (
    <p>
      <EmojiText
        text={
          isOpen ? "Anyone in the call can pause or skip." : `Only ${starter} can pause or skip.`
        }
      />{" "}
      {isMe(watch.startedBy) && (
        <LinkButton
          disabled={busy}
          aria-busy={busy}
          onClick={() => run(() => letControl(isOpen ? "starter" : "everyone"))}
        >
          {isOpen ? "Only me" : "Let everyone"}
        </LinkButton>
      )}
    </p>
  );
}

/**
 * The answer isn't awaited and no button is locked meanwhile, so reactions can follow each other
 * quickly.
 */
const Reactions = () => (
  <fieldset aria-label="Send a firefly reaction" className={styles.reactions}>
    {WATCH_REACTIONS.map((reaction) => (
      <button
        key={reaction}
        type="button"
        aria-label={`Send a firefly: ${REACTION_LABEL[reaction]}`}
        title={REACTION_LABEL[reaction]}
        onClick={() => void react(reaction)}
      >
        <ReactionLight reaction={reaction} />
      </button>
    ))}
  </fieldset>
);

/**
 * Only sites with a limit of their own stand here; the others get LIMIT.
 */
const LIMITS: { [Site in WatchSite]?: string } = {
  dailymotion:
    "Dailymotion's player can't be kept exactly in step: skips reload the video, and you may need to press play on it.",
  kick: "Kick's player can't be talked to: pausing reloads the stream, and you may need to press play on it.",
};
const LIMIT =
  "Nimbro can't talk to the video player right now, so skips and pauses reload the video. Alt-click the pill above and tell us what it says.";

function PlayerNotes({ site }: { site: WatchSite }) {
  const isLimited = useStage(({ info }) => info.limited);
  // An empty text would draw nothing, so open details without content show the fallback words, and
  // closed ones give false.
  const details = useStage(
    ({ info, showsDetails }) => showsDetails && (info.details || "player: no details yet"),
  );
  return (
    <>
      {isLimited && <p className={styles.small}>{LIMITS[site] ?? LIMIT}</p>}
      {details && <p className={styles.small}>{details}</p>}
    </>
  );
}

/** What stands under the controls. */
export const Notes = ({ watch, isFull }: { watch: WatchState; isFull: boolean }) => (
  <>
    <div className={styles.line}>
      {isFull ? <p>Esc to leave full screen</p> : <ControlNote watch={watch} />}
      <Reactions />
    </div>
    {!isFull && <PlayerNotes site={watch.site} />}
  </>
);
