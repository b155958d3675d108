import { type ComponentProps, type ReactNode, type Ref, useRef } from "react";
import { IconButton } from "../controls/IconButton";
import { CloseIcon } from "../icons/editing";
import { useAfterChange } from "../useAfterChange";
import { Dialog } from "./Dialog";
import styles from "./PagesDialog.module.css";

interface Props extends Omit<ComponentProps<typeof Dialog>, "className"> {
  /** What stands over all, beside the way out. */
  head: ReactNode;
  /** What the list of pages is read out as. */
  label: string;
  /** A `PageTab` for each page, and what stands between them. */
  tabs: ReactNode;
  tabsRef?: Ref<HTMLElement>;
  /** Which page is open. */
  page: string;
}

/** Settings, a page at a time. */
export function PagesDialog(props: Props) {
  const { head, label, tabs, tabsRef, page, children, ...dialog } = props;
  const box = useRef<HTMLElement>(null);
  useAfterChange(page, (isFirst) => {
    // What had the focus may have gone with its page.
    if (isFirst || document.activeElement !== document.body) return;
    box.current?.parentElement?.querySelector<HTMLElement>("[aria-current]")?.focus();
  });
  return (
    <Dialog className={styles.dialog} {...dialog}>
      <header ref={box} className={styles.head}>
        {head}
        <IconButton label="Close settings" onClick={dialog.onClose}>
          <CloseIcon />
        </IconButton>
      </header>
      <nav ref={tabsRef} aria-label={label} className={styles.tabs}>
        {tabs}
      </nav>
      <div key={page} className={styles.content}>
        {children}
      </div>
    </Dialog>
  );
}

interface TabProps {
  isOpen: boolean;
  /** What is done there can't be undone. */
  danger?: boolean;
  onOpen: () => void;
  children: ReactNode;
}

export const PageTab = ({ isOpen, danger, onOpen, children }: TabProps) => (
  <button
    type="button"
    aria-current={isOpen ? "page" : undefined}
    data-autofocus={isOpen || undefined}
    data-danger={danger}
    onClick={() => !isOpen && onOpen()}
  >
    {children}
  </button>
);
