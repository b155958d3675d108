import { type ReactNode, useState } from "react";
import type { ToolsView } from "../../../../bridge/records/constellations/BuiltInTools";
import { showToast } from "../../../foundation/toast";
import { useNebulasOf } from "../sheets/choices";
import { NebulaSelect } from "../sheets/NebulaSelect";
import { Sheet } from "../sheets/Sheet";
import { useSheet } from "../sheets/useSheet";
import type { Changed } from "./changes";

interface Opened {
  /** The tile rests until this has ended, also when the sheet is closed before. */
  during: (call: Changed) => Changed;
  onClose: () => void;
}

/** What the sheet of each tool takes. */
export interface ToolSheetProps extends Pick<ToolsView, "tools">, Opened {}

interface Props extends Opened {
  wide?: boolean;
  title: string;
  about: string;
  /** Over the choice of a nebula. */
  where?: string;
  /** What was chosen there last time. */
  savedNebulaId?: string;
  /** On the button that sends it. */
  action: string;
  /** Something is still missing beside the nebula. */
  incomplete?: boolean;
  /** Once it has worked. */
  done: string;
  onSend: (nebulaId: string) => Changed;
  children: ReactNode;
}

/** Sets a tool up. Each posts in some nebula. */
export function ToolSheet(props: Props) {
  const { wide, title, about, where = "Post in", savedNebulaId, action, incomplete, done } = props;
  const { onSend, during, onClose, children } = props;
  const first = useNebulasOf("text")[0]?.id;
  const [picked, setPicked] = useState<string | null>(null);
  const nebulaId = picked ?? savedNebulaId ?? first ?? null;
  const { problem, busy, send } = useSheet(onClose);

  const submit = (to: string) =>
    send(async () => {
      const answer = await during(onSend(to));
      if (answer?.ok) showToast(done);
      return answer;
    });

  return (
    <Sheet
      wide={wide}
      title={title}
      about={<p>{about}</p>}
      words={{ send: action }}
      busy={busy}
      incomplete={!nebulaId || incomplete}
      problem={problem}
      onSubmit={() => nebulaId && submit(nebulaId)}
      onClose={onClose}
    >
      <NebulaSelect label={where} value={nebulaId} onChange={setPicked} />
      {children}
    </Sheet>
  );
}
