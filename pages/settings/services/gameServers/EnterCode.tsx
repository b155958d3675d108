/*
 * Runs the dialog that links a game server in two requests. The code typed in CodeStep is first
 * sent for a preview; once that is found, PreviewStep takes the place of CodeStep, and its Link
 * button posts the same code for good. Both steps share one problem text and one busy state. The
 * found preview is never reset here, so another code can be typed only after the dialog is opened
 * anew.
 */
import { useState } from "react";
import { requestAs } from "../../../../bridge/answers";
import {
  type GameLink,
  type GameLinkPreview,
  gameLinkPreview,
} from "../../../../bridge/records/GameLink";
import { evenEmpty, or, shape, text } from "../../../../bridge/shape";
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { nimbro } from "../../../foundation/bridge";
import { Dialog } from "../../../foundation/dialogs/Dialog";
import { useProblem } from "../../../foundation/useProblem";
import type { AccessList } from "../access/accessList";
import { CodeStep } from "./CodeStep";
import { PreviewStep } from "./PreviewStep";

const PATH = "/account/game-links";

const previewed = shape<{ preview: GameLinkPreview }>({ preview: gameLinkPreview });

interface Props {
  /** Loads the servers anew when the answer is lost: one may have been linked. */
  write: AccessList<GameLink>["write"];
  /** Also when it comes after the dialog was closed. */
  onLinked: (serverName: string) => void;
  onClose: () => void;
}

/** Links a game server by the code that the game shows. */
export function EnterCode({ write, onLinked, onClose }: Props) {
  const [typed, setTyped] = useState("");
  /** With the code that it is for. */
  const [found, setFound] = useState<{ code: string; preview: GameLinkPreview } | null>(null);
  const { problem, tell } = useProblem();
  const [busy, run, leave] = useBusy();

  const look = (code: string) =>
    run(async (isWanted) => {
      // Clears the last problem before asking again.
      tell(null);
      const asked = requestAs(previewed, nimbro.apps.request, "POST", `${PATH}/preview`, { code });
      const answer = await answerOf(asked, (why) => isWanted() && tell(why));
      // Asked again after the wait: the text may have been edited meanwhile, and an old preview
      // must not replace the field.
      if (answer?.ok && isWanted()) setFound({ code, ...answer.data });
    });

  const link = (code: string, { serverName }: GameLinkPreview) =>
    run(async (isWanted) => {
      tell(null);
      // Built for each call, because the name from the preview is the fallback for the one in the
      // answer.
      const linked = evenEmpty(shape({ serverName: or(text, serverName) }));
      const asked = requestAs(linked, nimbro.apps.request, "POST", PATH, { code });
      const answer = await write(asked, tell);
      if (!answer?.ok) return;
      // Only the closing depends on isWanted. onClose just lowers the page's flag, so a late
      // answer could otherwise shut a dialog opened since; the link itself still has to be
      // announced.
      if (isWanted()) onClose();
      onLinked(answer.data.serverName);
    });

  return (
    <Dialog aria-label="Link a game server" onClose={onClose}>
      {found ? (
        <PreviewStep
          preview={found.preview}
          problem={problem}
          busy={busy}
          onLink={() => link(found.code, found.preview)}
          onCancel={onClose}
        />
      ) : (
        <CodeStep
          typed={typed}
          problem={problem}
          busy={busy}
          onType={(text) => {
            setTyped(text);
            tell(null);
            // What is being looked up is not the code any more.
            leave();
          }}
          onNext={look}
          onCancel={onClose}
        />
      )}
    </Dialog>
  );
}
