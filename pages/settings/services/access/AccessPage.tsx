import { type ReactNode, useEffect } from "react";
import { Note } from "../../../foundation/controls/Note";
import { followChanges } from "../../../foundation/followChanges";
import { useProblem } from "../../../foundation/useProblem";
import { Card, Section, Sections } from "../../rows/Section";
import styles from "./access.module.css";
import type { AccessList } from "./accessList";

type Tell = (message: string | null) => void;

interface Props<Party> {
  title: string;
  about: string;
  /** Beside the title. */
  action?: ReactNode;
  /** What has just worked. */
  notice?: string | null;
  list: AccessList<Party>;
  /** In place of an empty list. */
  none: string;
  /** Under the list: what ending an access means. */
  after: string;
  /** A row, which tells why ending its access failed. */
  children: (party: Party, tell: Tell) => ReactNode;
}

/** Who outside may use my account, and the way to end that. */
export function AccessPage<Party>(props: Props<Party>) {
  const { title, about, action, notice, list, none, after, children } = props;
  const { parties, problem: loadProblem } = list.useList();
  const { problem: refusal, tell } = useProblem();
  const problem = refusal ?? loadProblem;
  // No event tells of these lists. This also loads them when the line is back.
  useEffect(() => followChanges(list.load, () => false), [list]);

  return (
    <Sections>
      <Section title={title} about={about} action={action}>
        {notice && <Note ok text={notice} />}
        {problem && <Note text={problem} />}
        {parties?.length === 0 && <p className={styles.none}>{none}</p>}
        {parties && parties.length > 0 && (
          <Card>
            <ul className={styles.list}>{parties.map((party) => children(party, tell))}</ul>
          </Card>
        )}
        {(parties || problem) && <p className={styles.after}>{after}</p>}
      </Section>
    </Sections>
  );
}
