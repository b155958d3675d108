import type { ReactNode } from "react";
import type { ToolId, ToolsView } from "../../../../bridge/records/constellations/BuiltInTools";
import { type DraftOf, useDraft } from "../../../foundation/answers/drafts";
import { showToast } from "../../../foundation/toast";
import { useHere } from "../../basics/here";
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

interface Place {
  nebulaId: string | null;
}

/** What is written in the sheet of a tool: until then `loaded`, and the nebula of last time. */
export function useToolDraft<Fields extends object>(
  tool: ToolId,
  savedNebulaId: string | undefined,
  loaded: Fields,
) {
  const { constellationId } = useHere();
  const first = useNebulasOf("text")[0]?.id;
  const place: Place = { nebulaId: savedNebulaId ?? first ?? null };
  return useDraft({ ...loaded, ...place }, `${tool} of ${constellationId}`);
}

interface Props extends Opened {
  draft: Pick<DraftOf<Place>, "fields" | "change" | "isWritten" | "isUnderWay" | "whileSending">;
  wide?: boolean;
  title: string;
  about: string;
  /** Over the choice of a nebula. */
  where?: string;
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
  const { draft, wide, title, about, where = "Post in", action, incomplete, done } = props;
  const { onSend, during, onClose, children } = props;
  const { nebulaId } = draft.fields;
  const { problem, busy, send } = useSheet(onClose, draft);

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
      isWritten={draft.isWritten}
      incomplete={!nebulaId || incomplete}
      problem={problem}
      onSubmit={() => nebulaId && submit(nebulaId)}
      onClose={onClose}
    >
      <NebulaSelect
        label={where}
        value={nebulaId}
        onChange={(nebulaId) => draft.change({ nebulaId })}
      />
      {children}
    </Sheet>
  );
}
