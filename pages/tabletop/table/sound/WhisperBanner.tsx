import { useEffect } from "react";
import { isMicOn, participantOf } from "../../../calls/basics/rules";
import { useCalls } from "../../../calls/basics/store";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf, useCfStore } from "../../basics/cf";
import { Banner } from "../Banner";

/** The game master whispers for as long as a key is held. */
export function WhisperBanner() {
  const cf = useCfStore();
  const to = useCf(({ whispering, whisperTo }) => (whispering ? whisperTo : null));
  // The table closes, and a whisper ends with it.
  useEffect(() => () => cf.setState({ whisperTo: null }), [cf]);
  return to && <Whispering to={to} />;
}

/** As it is: whoever is muted, or talks to somebody who has just gone, would wait for an answer. */
function Whispering({ to }: { to: string }) {
  const name = useCf(({ nameOf }) => nameOf(to));
  const isThere = useCalls((calls) => participantOf(calls, to) !== undefined);
  const isMuted = !useCalls(isMicOn);
  let line = "Only they hear you while you hold V";
  if (isMuted) line = "Your microphone is off, so they don't hear you";
  if (!isThere) line = "They aren't in the call, so nobody hears you";
  return <Banner tone="secret" title={<EmojiText text={`Whispering to ${name}`} />} line={line} />;
}
