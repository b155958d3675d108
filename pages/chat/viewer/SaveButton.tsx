import { useState } from "react";
import type { Attachment } from "../../../bridge/records/Attachment";
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { DownloadIcon } from "../../foundation/icons/editing";
import { isWeb } from "../../foundation/platform";
import { showToast } from "../../foundation/toast";
import { save } from "../attachments/save";
import { useChat } from "../conversation/chat";

/** After a save it leads to the file, for as long as no other photo is saved. */
export function SaveButton({ photo }: { photo: Attachment }) {
  const { conversationId, showNotice } = useChat();
  const [saved, setSaved] = useState<{ photoId: string; path: string } | null>(null);
  const [saving, run] = useBusy();

  async function download(isWanted: () => boolean) {
    function onFailure(message: string): void {
      showNotice(message);
      // The chat's notice lies under the viewer.
      if (isWanted()) showToast(message);
    }
    const path = await save({ conversationId, attachment: photo, onFailure });
    if (path !== null) setSaved({ photoId: photo.id, path });
  }

  const path = saved?.photoId === photo.id ? saved.path : null;
  // A browser keeps its own downloads.
  if (path !== null && isWeb) return <span role="status">Downloaded</span>;
  return (
    <Button
      look="quiet"
      small
      // Not `disabled`, which would drop the focus.
      aria-disabled={saving}
      aria-busy={saving}
      onClick={() => (path === null ? run(download) : nimbro.files.showInFolder(path))}
    >
      {path === null ? (
        <>
          <DownloadIcon size={16} />
          Save
        </>
      ) : (
        "Show in folder"
      )}
    </Button>
  );
}
