import { useId, useRef, useState } from "react";
import type { User } from "../../bridge/records/User";
import { useAppSettings } from "../foundation/appSettings";
import { IconButton } from "../foundation/controls/IconButton";
import { ConfirmDialog } from "../foundation/dialogs/ConfirmDialog";
import { Dialog, DialogTitle } from "../foundation/dialogs/Dialog";
import { CloseIcon } from "../foundation/icons/editing";
import { useAfterChange } from "../foundation/useAfterChange";
import { useLoaded } from "../foundation/useLoaded";
import type { SettingsPage } from "./basics/pages";
import { PAGE_LIST, type PageProps, pageOf } from "./pageList";
import styles from "./SettingsDialog.module.css";
import { useLeaveGuard } from "./useLeaveGuard";
import { useScrollTarget } from "./useScrollTarget";

export interface SettingsRequest {
  page: SettingsPage;
  /** A row or a heading on it to scroll to. */
  focus?: string;
}

interface Props {
  me: User;
  /** Each new object asks for its place. */
  request: SettingsRequest;
  onClose: () => void;
}

/** Everything that a person can set, a page at a time. */
export function SettingsDialog({ me, request, onClose }: Props) {
  const titleId = useId();
  const content = useRef<HTMLDivElement>(null);
  const [page, setPage] = useState(request.page);
  const version = useAppSettings((settings) => settings?.version);
  const { attempt, onDirtyChange, question } = useLeaveGuard();

  function show(next: SettingsPage): void {
    if (next !== page) attempt(() => setPage(next));
  }
  useAfterChange(request, (isFirst) => {
    if (!isFirst) show(request.page);
  });
  useAfterChange(page, () => content.current?.scrollTo({ top: 0, behavior: "instant" }));
  useScrollTarget(content, request);

  return (
    <Dialog
      aria-labelledby={titleId}
      width={920}
      className={styles.dialog}
      onClose={() => attempt(onClose)}
    >
      <header className={styles.head}>
        <DialogTitle id={titleId}>Settings</DialogTitle>
        <IconButton label="Close settings" onClick={() => attempt(onClose)}>
          <CloseIcon />
        </IconButton>
      </header>
      <nav aria-label="Settings sections" className={styles.sections}>
        {PAGE_LIST.map(({ id, label, Icon }) => (
          <button
            key={id}
            type="button"
            aria-current={id === page ? "page" : undefined}
            data-autofocus={id === page || undefined}
            onClick={() => show(id)}
          >
            <Icon size={19} />
            {label}
          </button>
        ))}
        {version && <p>Nimbro v{version}</p>}
      </nav>
      <div ref={content} className={styles.content}>
        <Page key={page} page={page} me={me} onDirtyChange={onDirtyChange} />
      </div>
      {question && (
        <ConfirmDialog
          danger
          title="Discard your profile changes?"
          message="You changed your profile but didn't press Save."
          confirmLabel="Discard"
          {...question}
        />
      )}
    </Dialog>
  );
}

function Page({ page, ...props }: PageProps & { page: SettingsPage }) {
  const { load } = pageOf(page);
  const { Page: Content } = useLoaded(load, true);
  return Content && <Content {...props} />;
}
