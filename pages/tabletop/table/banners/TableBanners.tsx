/*
 * Shows banners for what is going on at the table: a pause, the spotlight, a whisper and a notice.
 * Each part picks its own piece of the state and renders nothing when that is unset, so they come
 * and go independently and several can stand together in this fixed order. The pause is the one
 * with a button, which ends it for everybody.
 */
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useOnce } from "../../../foundation/rows/useOnce";
import { pauseTable } from "../../basics/actions/steering";
import { useCf, useCfStore } from "../../basics/cf";
import { Banner } from "../Banner";

/** What the game master does to the whole table. */
export const TableBanners = () => (
  <>
    <Paused />
    <Spotlight />
    <Whisper />
    <Notice />
  </>
);

/** For players the whole map is covered. */
function Paused() {
  const cf = useCfStore();
  // The counterpart of PauseCover: a pause shows here for the game master and there for players.
  const paused = useCf(({ t, isGm }) => (isGm ? t.campaign.live.paused : null));
  const { once } = useOnce();
  if (!paused) return null;
  return (
    <Banner
      tone="warn"
      title="Paused for everyone"
      line={paused.message && <EmojiText text={`“${paused.message}”`} />}
    >
      <Button small {...once(() => pauseTable(cf, { on: false }))}>
        Resume
      </Button>
    </Banner>
  );
}

function Spotlight() {
  const userId = useCf(({ t }) => t.campaign.live.spotlight);
  // Uses the userId selected just above, so these hooks keep their order and stay above the early
  // return.
  const isMe = useCf(({ me }) => userId === me.id);
  const name = useCf(({ nameOf }) => userId && nameOf(userId));
  if (!userId) return null;
  return isMe ? (
    <Banner
      tone="secret"
      title="The spotlight is on you"
      line="The game master is giving you the scene."
    />
  ) : (
    <Banner
      tone="secret"
      title={<EmojiText text={`Spotlight on ${name}`} />}
      line="The game master is giving them the scene."
    />
  );
}

/** Somebody else's stays theirs alone. */
function Whisper() {
  // Null stands for no whisper to me, so a whisper between two others shows nothing here.
  const from = useCf(({ live, me, nameOf }) =>
    live.whisper?.to === me.id ? nameOf(live.whisper.from) : null,
  );
  return (
    from !== null && (
      <Banner
        tone="secret"
        title={<EmojiText text={`${from} is whispering to you`} />}
        line="Only you hear them right now."
      />
    )
  );
}

function Notice() {
  // The key gives each new notice a fresh Banner, even when its text is the same as before.
  const notice = useCf(({ live }) => live.notice);
  return notice && <Banner key={notice.key} title={<EmojiText text={notice.text} />} />;
}
