/*
 * Shows the settings as a dialog with one tab for each offered page, and draws the page that
 * `shown` names. A pressed tab and a new request from outside both end in `show`, which swaps the
 * place at once if the page stays the same and otherwise hands the change to the leave guard. The
 * guard wraps closing as well, and the question it may raise is drawn as a confirm dialog within
 * this one.
 */
import { useEffect, useId, useRef, useState } from "react";
import type { User } from "../../bridge/records/User";
import { refreshAppSettings, useAppSettings } from "../foundation/appSettings";
import { ConfirmDialog } from "../foundation/dialogs/ConfirmDialog";
import { DialogTitle } from "../foundation/dialogs/Dialog";
import { PageContent } from "../foundation/dialogs/PageContent";
import { PagesDialog, PageTab } from "../foundation/dialogs/PagesDialog";
import { useLeaveGuard } from "../foundation/dialogs/useLeaveGuard";
import { clearTheWay } from "../foundation/layers/ways";
import { useAfterChange } from "../foundation/useAfterChange";
import { loadAhead } from "../foundation/useLoaded";
import type { SettingsRequest } from "./basics/pages";
import { OFFERED_PAGES, PAGES } from "./pageList";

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
  // Only the first request seeds this state, as useState ignores its argument later on. Newer ones
  // come in through useAfterChange below.
  const [shown, setShown] = useState(request);
  const version = useAppSettings((settings) => settings?.version);
  const { attempt, closing, onDirtyChange, question } = useLeaveGuard();
  useEffect(() => void refreshAppSettings(), []);

  // A request for the page that is open, say with another `focus`, leaves nothing behind and needs
  // no question. For any other page the setter is passed to `attempt` as a callback and not called
  // here.
  function show(next: SettingsRequest): void {
    if (next.page === shown.page) setShown(next);
    else attempt(() => setShown(next));
  }
  // The first run is skipped because `shown` has started with that very request.
  useAfterChange(request, (isFirst) => {
    if (isFirst) return;
    // What lies over the settings can't close in the middle of a drawing.
    queueMicrotask(() => clearTheWay(() => show(request), sections.current));
  });

  return (
    <PagesDialog
      aria-labelledby={titleId}
      width={920}
      {...closing(onClose)}
      head={<DialogTitle id={titleId}>Settings</DialogTitle>}
      label="Settings sections"
      tabsRef={sections}
      tabs={
        <>
          {OFFERED_PAGES.map((page) => {
            const { label, Icon } = PAGES[page];
            return (
              <PageTab key={page} isOpen={page === shown.page} onOpen={() => show({ page })}>
                <Icon size={19} />
                {label}
              </PageTab>
            );
          })}
          {version && <p>Nimbro v{version}</p>}
        </>
      }
      page={shown.page}
    >
      <PageContent load={PAGES[shown.page].load} focus={shown.focus} page={{ me, onDirtyChange }} />
      {question && (
        <ConfirmDialog
          danger
          title="Discard your profile changes?"
          message="You changed your profile but didn't press Save."
          confirmLabel="Discard"
          {...question}
        />
      )}
    </PagesDialog>
  );
}
