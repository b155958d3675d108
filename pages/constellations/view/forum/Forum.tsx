import { useEffect, useState } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { clearDesktopNotification } from "../../../desktop/basics/notify";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { useHere } from "../../basics/here";
import { notificationKeyOf } from "../../basics/lists/notify";
import { useBeside } from "../beside";
import { NewSignal } from "./NewSignal";
import { Signal } from "./Signal";
import { SignalList } from "./SignalList";

/** A nebula of signals: their list, or the one that is open. Made anew for each. */
export function Forum({ nebula }: { nebula: Nebula }) {
  const { onViewing } = useHere().actions;
  const opened = useBeside(({ thread }) => (thread?.thread.nebulaId === nebula.id ? thread : null));
  const [isWriting, setWriting] = useState(false);

  useEffect(() => {
    onViewing(nebula.conversationId);
    return () => onViewing(null);
  }, [nebula.conversationId, onViewing]);
  // News may come while the list, or another signal, is open.
  useAfterChange(opened?.thread.id, () =>
    clearDesktopNotification(notificationKeyOf(nebula.conversationId)),
  );

  return (
    <>
      {/* Whoever comes back finds it as they left it. */}
      <SignalList nebula={nebula} opened={opened?.thread} onNew={() => setWriting(true)} />
      {opened && <Signal key={opened.thread.id} nebula={nebula} opened={opened} />}
      {isWriting && <NewSignal nebula={nebula} onClose={() => setWriting(false)} />}
    </>
  );
}
