import { useEffect } from "react";
import { closeJoining, useJoining } from "../../basics/ways/joining";
import { AskToJoin } from "./AskToJoin";
import { CreateJoin } from "./CreateJoin";

/** Makes a constellation, or leads into one. */
export function JoiningDialogs() {
  const dialog = useJoining((state) => state.dialog);
  // Who is led home finds none of it when they come back.
  useEffect(() => closeJoining, []);
  if (dialog?.kind === "create") return <CreateJoin firstTab={dialog.tab} onClose={closeJoining} />;
  if (dialog?.kind === "ask") return <AskToJoin entry={dialog.entry} onClose={closeJoining} />;
  return null;
}
