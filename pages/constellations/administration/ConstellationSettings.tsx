import { Fragment, useId, useMemo, useState } from "react";
import { Badge, Tag } from "../../foundation/controls/Badge";
import { Note } from "../../foundation/controls/Note";
import { DialogTitle } from "../../foundation/dialogs/Dialog";
import { PageContent } from "../../foundation/dialogs/PageContent";
import { PagesDialog, PageTab } from "../../foundation/dialogs/PagesDialog";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { HereIcon } from "../basics/HereIcon";
import { useConstellation } from "../basics/here";
import { can } from "../basics/rights";
import type { SettingsPage } from "../basics/settings";
import { BusyContext, ChangesContext, useRunner } from "./basics/changes";
import styles from "./ConstellationSettings.module.css";
import { type MorePages, PAGES } from "./pageList";
import { CreateRole } from "./roles/CreateRole";

/** Always the same: a page takes what it shows from where it stands. */
const NOTHING = {};

interface Props {
  /** The page that it opens at. */
  page: SettingsPage;
  more?: MorePages;
  onClose: () => void;
}

/** All that can be set about the constellation that is open, for those who may, and shown to the others. */
export function ConstellationSettings({ page: first, more = NOTHING, onClose }: Props) {
  const titleId = useId();
  const [page, setPage] = useState(first);
  const { problem, tell, run, busy } = useRunner();
  const mayAddRoles = useConstellation((detail) => can(detail, "manageRoles"));
  const changes = useMemo(() => {
    function onOpen(next: SettingsPage): void {
      tell(null);
      setPage(next);
    }
    return { run, onOpen };
  }, [run, tell]);
  const open = PAGES.find(({ id }) => id === page);
  const isMine = useConstellation((detail) => open?.isFor?.(detail) !== false);
  // Whoever has lost the right to a page sees no more of it.
  if (!isMine) setPage("overview");
  const load = open?.load ?? more[page];

  return (
    <ChangesContext value={changes}>
      <BusyContext value={busy}>
        <PagesDialog
          aria-labelledby={titleId}
          width={1120}
          onClose={onClose}
          head={
            <>
              <Whose />
              <DialogTitle id={titleId}>{open?.title ?? open?.label}</DialogTitle>
              {page === "roles" && mayAddRoles && <CreateRole />}
            </>
          }
          label="Constellation settings"
          tabs={<Tabs open={page} more={more} onOpen={changes.onOpen} />}
          page={page}
        >
          {problem && (
            <div className={styles.problem}>
              <Note text={problem} />
            </div>
          )}
          {load && <PageContent load={load} page={NOTHING} />}
        </PagesDialog>
      </BusyContext>
    </ChangesContext>
  );
}

function Whose() {
  const name = useConstellation((detail) => detail.name);
  return (
    <p className={styles.whose}>
      <HereIcon size={28} />
      <span>
        <EmojiText text={name} />
      </span>
    </p>
  );
}

interface TabsProps {
  open: SettingsPage;
  more: MorePages;
  onOpen: (page: SettingsPage) => void;
}

function Tabs({ open, more, onOpen }: TabsProps) {
  const detail = useConstellation((each) => each);
  return PAGES.filter(({ id, isFor, load }) => (load ?? more[id]) && (!isFor || isFor(detail))).map(
    ({ id, label, heading, isNew, countOf }) => (
      <Fragment key={id}>
        {heading && <h3 className={styles.heading}>{heading}</h3>}
        <PageTab isOpen={id === open} danger={id === "delete"} onOpen={() => onOpen(id)}>
          {label}
          {isNew && <Tag tone="neutral">NEW</Tag>}
          <Badge quiet count={countOf?.(detail)} />
        </PageTab>
      </Fragment>
    ),
  );
}
