import { type ReactNode, useEffect } from "react";
import { followChanges } from "../../../foundation/answers/followChanges";
import { Note } from "../../../foundation/controls/Note";
import { CardList, Empty, Section, Sections, SmallPrint } from "../../../foundation/rows/Section";
import { useProblem } from "../../../foundation/useProblem";
import type { AccessList } from "./accessList";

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
  /** A row, whose button ends the access. */
  children: (party: Party, end: () => Promise<void>) => ReactNode;
}

/** Who outside may use my account, and the way to end that. */
export function AccessPage<Party>(props: Props<Party>) {
  const { title, about, action, notice, list, none, after, children } = props;
  const { parties, problem: notLoaded } = list.useList();
  const { problem: refused, tell } = useProblem();
  const problem = refused ?? notLoaded;
  // No event tells of these lists. This also loads them when the line is back.
  useEffect(() => followChanges(list.load, () => false), [list]);

  function end(party: Party): Promise<void> {
    tell(null);
    return list.end(party, tell);
  }

  return (
    <Sections>
      <Section title={title} about={about} action={action}>
        {notice && <Note ok text={notice} />}
        {problem && <Note text={problem} />}
        {parties?.length === 0 && <Empty>{none}</Empty>}
        {parties && parties.length > 0 && (
          <CardList>{parties.map((party) => children(party, () => end(party)))}</CardList>
        )}
        {(parties || problem) && <SmallPrint>{after}</SmallPrint>}
      </Section>
    </Sections>
  );
}
