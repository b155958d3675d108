import { useEffect, useId, useRef, useState } from "react";
import type { User } from "../../bridge/records/User";
import { refreshAppSettings, useAppSettings } from "../foundation/appSettings";
import { IconButton } from "../foundation/controls/IconButton";
import { ConfirmDialog } from "../foundation/dialogs/ConfirmDialog";
import { Dialog, DialogTitle } from "../foundation/dialogs/Dialog";
import { useLeaveGuard } from "../foundation/dialogs/useLeaveGuard";
import { CloseIcon } from "../foundation/icons/editing";
import { clearTheWay } from "../foundation/layers/ways";
import { useAfterChange } from "../foundation/useAfterChange";
import { loadAhead } from "../foundation/useLoaded";
import type { SettingsRequest } from "./basics/pages";
import { PageContent } from "./PageContent";
import { OFFERED_PAGES, PAGES } from "./pageList";
import styles from "./SettingsDialog.module.css";

/** Most come for it. */
export const prepareGeneral = () => loadAhead(PAGES.general.load);

interface Props {
  me: User;
  /** Each new object asks for its place. */
  request: SettingsRequest;
  onClose: () => void;
}

/** Everything that a person can set, a page at a time. */
export function SettingsDialog({ me, request, onClose }: Props) {
  const titleId = useId();
  const sections = useRef<HTMLElement>(null);
  const [shown, setShown] = useState(request);
  const version = useAppSettings((settings) => settings?.version);
  const { attempt, onDirtyChange, question } = useLeaveGuard();
  const close = () => attempt(onClose);
  useEffect(() => void refreshAppSettings(), []);

  function show(next: SettingsRequest): void {
    if (next.page === shown.page) setShown(next);
    else attempt(() => setShown(next));
  }
  useAfterChange(request, (isFirst) => {
    if (isFirst) return;
    // What lies over the settings can't close in the middle of a drawing.
    queueMicrotask(() => clearTheWay(() => show(request), sections.current));
  });
  useAfterChange(shown.page, (isFirst) => {
    // What had the focus may have gone with its page.
    if (isFirst || document.activeElement !== document.body) return;
    sections.current?.querySelector<HTMLElement>("[aria-current]")?.focus();
  });

  return (
    <Dialog
      aria-labelledby={titleId}
      width={920}
      className={styles.dialog}
      onClose={close}
      onLeave={(goOn) =>
        attempt(() => {
          onClose();
          goOn();
        })
      }
    >
      <header className={styles.head}>
        <DialogTitle id={titleId}>Settings</DialogTitle>
        <IconButton label="Close settings" onClick={close}>
          <CloseIcon />
        </IconButton>
      </header>
      <nav ref={sections} aria-label="Settings sections" className={styles.sections}>
        {OFFERED_PAGES.map((page) => {
          const { label, Icon } = PAGES[page];
          const isShown = page === shown.page;
          return (
            <button
              key={page}
              type="button"
              aria-current={isShown ? "page" : undefined}
              data-autofocus={isShown || undefined}
              onClick={() => !isShown && show({ page })}
            >
              <Icon size={19} />
              {label}
            </button>
          );
        })}
        {version && <p>Nimbro v{version}</p>}
      </nav>
      <div key={shown.page} className={styles.content}>
        <PageContent {...shown} me={me} onDirtyChange={onDirtyChange} />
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
