import { useEffect, useState } from "react";
import type { UpdateRequiredInfo } from "../../../bridge/records/AppStatus";
import { nimbro } from "../../foundation/bridge";
import { Button, OutsideLink } from "../../foundation/controls/Button";
import { DownloadIcon } from "../../foundation/icons/editing";
import { whileWanted } from "../../foundation/lateAnswers";
import { isWeb } from "../../foundation/platform";
import { StatusScreen } from "../../foundation/StatusScreen";

const { updates } = nimbro;

export function UpdateRequiredScreen({ info }: { info: UpdateRequiredInfo }) {
  const [ready, setReady] = useState<string | null>(null);
  const [check, setCheck] = useState<"checking" | "unavailable">();

  useEffect(
    () => whileWanted(updates.status(), (version) => setReady((held) => held ?? version)),
    [],
  );
  useEffect(() => updates.onReady(setReady), []);
  useEffect(() => whileWanted(updates.checkNow(), setCheck), []);

  const downloading = !isWeb && !ready && check === "checking";
  return (
    <StatusScreen
      heading={isWeb ? "Please reload Nimbro" : "Please update Nimbro"}
      message={info.message}
      detail={info.minVersion && `You need version ${info.minVersion} or newer.`}
      action={
        isWeb || ready ? (
          <Button onClick={() => updates.restart()}>
            {isWeb ? "Reload Nimbro" : `Restart to update (${ready})`}
          </Button>
        ) : (
          <OutsideLink href={info.downloadUrl}>
            <DownloadIcon />
            Download the update
          </OutsideLink>
        )
      }
      footnote={
        downloading &&
        "Nimbro is also downloading the update itself. This screen offers Restart when it's ready."
      }
    />
  );
}
