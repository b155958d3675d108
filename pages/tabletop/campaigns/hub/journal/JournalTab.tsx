import { useCf } from "../../../basics/cf";
import { ReadJournal } from "./ReadJournal";
import { WriteJournal } from "./WriteJournal";

/** People, places and things that the party has met. */
export const JournalTab = () => (useCf((table) => table.isGm) ? <WriteJournal /> : <ReadJournal />);
