import type { Nebula } from "../../../bridge/records/constellations/Nebula";
import { useBeside } from "./beside";
import { MembersColumn } from "./members/MembersColumn";
import { CxSearch } from "./search/CxSearch";
import { StageControls } from "./stage/StageControls";
import { ThreadPanel } from "./trails/ThreadPanel";

interface Props {
  nebula: Nebula | undefined;
  /** What people write there shows. */
  hasChat: boolean;
}

/** What stands beside the nebula: one thing at a time. */
export function Aside({ nebula, hasChat }: Props) {
  const isSearching = useBeside((beside) => beside.isSearching);
  const opened = useBeside((beside) => beside.thread);
  const showsMembers = useBeside((beside) => beside.showsMembers);
  if (isSearching) return <CxSearch />;
  if (nebula?.kind === "stage" && !hasChat) return <StageControls nebula={nebula} />;
  if (!nebula || !hasChat) return null;
  if (nebula.kind === "text" && opened?.thread.nebulaId === nebula.id)
    return <ThreadPanel key={opened.thread.id} nebula={nebula} opened={opened} />;
  return showsMembers && <MembersColumn />;
}
