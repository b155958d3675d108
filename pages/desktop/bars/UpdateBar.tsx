import { useState } from "react";
import { useCalls } from "../../calls/basics/store";
import { writeLastWords } from "../../foundation/answers/unsavedWork";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { DownloadIcon } from "../../foundation/icons/editing";
import { isWeb } from "../../foundation/platform";
import { useReadyUpdate } from "../basics/readyUpdate";
import { AwayButton, NoticeBar } from "./NoticeBar";

async function restart(): Promise<void> {
  await writeLastWords();
  // A call may have begun meanwhile.
  if (!useCalls.getState().current) nimbro.updates.restart();
}

/** A new version is there, and waits for a restart. */
export function UpdateBar() {
  const ready = useReadyUpdate();
  const [putOff, setPutOff] = useState<typeof ready>(null);
  const inCall = useCalls(({ current }) => current !== null);
  if (!ready || putOff === ready) return null;
  const verb = isWeb ? "Reload" : "Restart";
  return (
    <NoticeBar
      icon={<DownloadIcon size={18} />}
      buttons={
        <>
          <Button
            small
            look="quiet"
            disabled={inCall}
            title={inCall ? `You can ${verb.toLowerCase()} once your call ends` : undefined}
            onClick={restart}
          >
            {inCall ? `${verb} after your call` : isWeb ? "Reload" : "Restart to update"}
          </Button>
          <AwayButton onClick={() => setPutOff(ready)}>Later</AwayButton>
        </>
      }
    >
      A new version of Nimbro is ready <small>({ready.version})</small>
    </NoticeBar>
  );
}
