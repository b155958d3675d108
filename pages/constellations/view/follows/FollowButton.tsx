import { useState } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { useAnswerTo } from "../../../foundation/answers/useAnswerTo";
import { Button } from "../../../foundation/controls/Button";
import { PlusIcon } from "../../../foundation/icons/editing";
import { FollowDialog } from "./FollowDialog";
import { followApi } from "./followApi";

/** Has the posts of an announcement nebula copied into a nebula of mine, if I have one for them. */
export function FollowButton({ nebula }: { nebula: Nebula }) {
  const [isOpen, setOpen] = useState(false);
  // Asked anew whenever the dialog opens or closes: it tells what follows already.
  const { answer } = useAnswerTo(
    { id: nebula.id, isOpen },
    ({ id }) => followApi.targets(id),
    0,
    () => false,
  );
  const [first, ...others] = answer?.targets ?? [];
  if (!first) return null;
  return (
    <>
      <Button small look="quiet" onClick={() => setOpen(true)}>
        <PlusIcon size={15} />
        Follow
      </Button>
      {isOpen && (
        <FollowDialog nebula={nebula} targets={[first, ...others]} onClose={() => setOpen(false)} />
      )}
    </>
  );
}
