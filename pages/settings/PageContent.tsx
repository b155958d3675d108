/*
 * Loads the chosen settings page on demand and shows it inside a boundary, so that a failed load
 * or render leaves a message in place of this page alone. Once the page is there, the requested
 * part of it is scrolled to.
 */
import { useRef, useState } from "react";
import { Button } from "../foundation/controls/Button";
import { RowBoundary } from "../foundation/RowBoundary";
import { useLoaded } from "../foundation/useLoaded";
import type { SettingsRequest } from "./basics/pages";
import styles from "./PageContent.module.css";
import { PAGES, type PageProps } from "./pageList";
import { useScrollTarget } from "./useScrollTarget";

type Props = PageProps & SettingsRequest;

/** What one page shows. When that fails, the others are still there. */
export function PageContent(props: Props) {
  // Serves as the boundary's record: a new number makes it drop the failure and render the page
  // again.
  const [tries, setTries] = useState(1);
  const broken = (
    <div className={styles.broken}>
      <p role="alert">Nimbro hit a problem showing this page.</p>
      <Button small look="quiet" onClick={() => setTries(tries + 1)}>
        Try again
      </Button>
    </div>
  );
  return (
    <RowBoundary where="settings" record={tries} fallback={broken}>
      <Loaded {...props} />
    </RowBoundary>
  );
}

function Loaded({ page, focus, ...props }: Props) {
  const content = useRef<HTMLDivElement>(null);
  // Page is missing until its code has loaded, and nothing is drawn meanwhile.
  const { Page } = useLoaded(PAGES[page].load, true);
  // The target is held back until Page exists, because before that there is no content to search.
  useScrollTarget(content, Page && focus);
  return (
    Page && (
      <div ref={content} className={styles.page}>
        <Page {...props} />
      </div>
    )
  );
}
