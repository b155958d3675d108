import { useAnswerTo } from "../../../../foundation/answers/useAnswerTo";
import { Dialog } from "../../../../foundation/dialogs/Dialog";
import { showToast } from "../../../../foundation/toast";
import { useAfterChange } from "../../../../foundation/useAfterChange";
import { useHere } from "../../../basics/here";
import { Loading } from "../../basics/Loading";
import { nightWatchApi } from "../../basics/nightWatch/nightWatchApi";
import { AppealCard } from "./AppealCard";

const ask = (id: string) => nightWatchApi.appeals(id, "open");
/** No event asks for it again, only a line that is back or a failure that may pass. */
const isNews = () => false;

interface Props {
  appealId: string;
  /** It is decided. */
  onDone: () => void;
  onClose: () => void;
}

/** One that waits. When somebody else has decided it, the dialog goes. */
export function AppealDialog({ appealId, onDone, onClose }: Props) {
  const { constellationId } = useHere();
  const { answer, problem } = useAnswerTo(constellationId, ask, 0, isNews);
  const appeal = answer?.appeals.find(({ id }) => id === appealId);
  const isGone = answer !== null && !appeal;
  useAfterChange(isGone, () => {
    if (isGone) onClose();
  });
  useAfterChange(problem, () => {
    if (problem) showToast(problem);
  });
  return (
    <Dialog aria-label="Appeal" width={560} onClose={onClose}>
      {appeal ? <AppealCard key={appealId} appeal={appeal} onDone={onDone} /> : <Loading />}
    </Dialog>
  );
}
