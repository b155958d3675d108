/*
 * Offers a post for each side that tells members about the bridge. Each button has its own
 * useBusy, so the one pressed is marked busy while the other can still be used; a change of the
 * bridge under way disables both. The posts don't go through changeBridge, since their answer
 * carries no bridge to keep.
 */
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Section } from "../../../foundation/rows/Section";
import { showToast } from "../../../foundation/toast";
import { useHere } from "../../basics/here";
import { discordApi } from "./bridge";
import styles from "./TellMembers.module.css";
import { useIsChanging } from "./useBridgeChange";

export const TellMembers = () => (
  <Section
    title="Tell members"
    about="Both sides already see “Messages here are also shared with …”. A post makes sure nobody’s surprised."
  >
    <div className={styles.posts}>
      <PostButton where="discord">Post the note in Discord</PostButton>
      <PostButton where="nimbro">Post in Nimbro</PostButton>
    </div>
  </Section>
);

interface Props {
  where: "discord" | "nimbro";
  children: string;
}

function PostButton({ where, children }: Props) {
  const { constellationId } = useHere();
  const isChanging = useIsChanging();
  const [busy, once] = useBusy();
  // What comes back isn't looked at, as nothing on the page depends on whether the note was
  // posted.
  const post = () => once(() => answerOf(discordApi.postNote(constellationId, where), showToast));
  return (
    <Button
      small
      look="quiet"
      disabled={busy || isChanging}
      aria-busy={busy}
      // The second half of a double click would post it again.
      onClick={({ detail }) => detail < 2 && post()}
    >
      {children}
    </Button>
  );
}
