import { useEffect, useState } from "react";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { nimbro } from "../../foundation/bridge";

/** The update that waits for a restart. Each that is announced is a new object, also of the same version. */
export function useReadyUpdate(): { version: string } | null {
  const [ready, setReady] = useState<{ version: string } | null>(null);
  useEffect(() => {
    const { status } = nimbro.updates;
    return whileWanted(status(), (version) =>
      setReady((announced) => announced ?? (version === null ? null : { version })),
    );
  }, []);
  useEffect(() => nimbro.updates.onReady((version) => setReady({ version })), []);
  return ready;
}
