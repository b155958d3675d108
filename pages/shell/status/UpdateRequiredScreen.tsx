import { useEffect, useState } from "react";
import type { UpdateRequiredInfo } from "../../../bridge/records/AppStatus";
import { useReadyUpdate } from "../../desktop/basics/readyUpdate";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { nimbro } from "../../foundation/bridge";
import { Button, OutsideLink } from "../../foundation/controls/Button";
import { DownloadIcon } from "../../foundation/icons/editing";
import { isWeb } from "../../foundation/platform";
import { StatusScreen } from "../../foundation/StatusScreen";

const { updates } = nimbro;

export function UpdateRequiredScreen({ info }: { info: UpdateRequiredInfo }) {
  const ready = useReadyUpdate();
  const [check, setCheck] = useState<"checking" | "unavailable">();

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
            {isWeb ? "Reload Nimbro" : `Restart to update (${ready?.version})`}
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
