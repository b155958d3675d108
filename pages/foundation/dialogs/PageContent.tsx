import { type ComponentType, useRef, useState } from "react";
import { Button } from "../controls/Button";
import { RowBoundary } from "../RowBoundary";
import { useLoaded } from "../useLoaded";
import styles from "./PageContent.module.css";
import { useScrollTarget } from "./useScrollTarget";

interface Props<PageProps extends object> {
  /** Each page's code is loaded when it is first opened. */
  load: () => Promise<{ Page: ComponentType<PageProps> }>;
  /** What it takes. */
  page: PageProps;
  /** The row or section that it opens at. */
  focus?: string;
}

/** What one page of a dialog shows. When that fails, the others are still there. */
export function PageContent<PageProps extends object>(props: Props<PageProps>) {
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

function Loaded<PageProps extends object>({ load, focus, page }: Props<PageProps>) {
  const content = useRef<HTMLDivElement>(null);
  const { Page } = useLoaded(load, true);
  useScrollTarget(content, Page && focus);
  return (
    Page && (
      <div ref={content} className={styles.page}>
        <Page {...page} />
      </div>
    )
  );
}
