import { MicIcon } from "../../../foundation/icons/calls";
import { voiceTime } from "../../basics/attachments";
import { useUnsentRecordings } from "../../basics/unsentRecordings";
import { DismissButton } from "../../conversation/notices/DismissButton";
import { Bar } from "../box/bars";
import { useComposer } from "../context";

export function UnsentRecordings() {
  const { chat, recordings } = useComposer();
  const unsent = recordings.ownOf(useUnsentRecordings());

  function throwAway(id: number): void {
    recordings.discard(id);
    chat.focusComposer();
  }

  return unsent.map(({ id, recording, failed }) => (
    <Bar
      key={id}
      look={failed ? "failed" : "waiting"}
      icon={<MicIcon size={18} />}
      buttons={
        failed && <DismissButton label="Discard voice message" onClick={() => throwAway(id)} />
      }
    >
      <strong>Voice message ({voiceTime(recording.voice.durationMs)})</strong> ·{" "}
      {failed ? "not sent. Press Send to try again." : "sending…"}
    </Bar>
  ));
}
