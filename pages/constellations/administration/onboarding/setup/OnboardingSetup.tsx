/*
 * Lays out the onboarding page: the switch, the nebulas everyone sees, the list of questions, and
 * a card for the selected one. The data lives in useSetup; here is just what is looked at, namely
 * the place in the list, the answer being edited and whether the preview is open. Changes from the
 * list and the card arrive as a whole new array of questions for setup.write, and Save sends the
 * draft.
 */
import { useRef, useState } from "react";
import { Button } from "../../../../foundation/controls/Button";
import { reveal } from "../../../../foundation/reveal";
import { Card, Sections } from "../../../../foundation/rows/Section";
import { SwitchRow } from "../../../../foundation/rows/SwitchRow";
import { EveryoneSees } from "./EveryoneSees";
import styles from "./OnboardingSetup.module.css";
import { Preview } from "./Preview";
import { QuestionCard } from "./QuestionCard";
import { QuestionList } from "./QuestionList";
import { useSetup } from "./useSetup";

/** What newcomers are asked, and which nebulas their answers show. */
export function OnboardingSetup() {
  const setup = useSetup();
  const { enabled, questions, busy } = setup;
  const [place, setPlace] = useState(0);
  // Kept here and not in the card, since adding a question selects it and opens its first answer
  // in one go.
  const [editedId, setEditedId] = useState<string | null>(null);
  const [isPreviewed, setIsPreviewed] = useState(false);
  // The list can become shorter than the place last chosen: place 4 of three questions gives 2.
  // Without questions it gives 0, where nothing is found, and the card is left out.
  const index = Math.max(0, Math.min(place, questions.length - 1));
  const question = questions[index];
  const card = useRef<HTMLElement>(null);

  // Closes an open answer editor unless an answer is named, as its id belongs to the question that
  // was selected before.
  function select(next: number, editedId: string | null = null): void {
    setPlace(next);
    setEditedId(editedId);
  }

  /** In a small window its card lies further down. */
  function open(next: number): void {
    select(next);
    // The card has no key, so its element stays the same from one question to the next, and the
    // ref can be used before the new question is rendered.
    reveal(card.current);
  }

  return (
    <div tabIndex={-1} className={styles.page} data-written={setup.isWritten}>
      <div className={styles.columns}>
        <Sections>
          <Card>
            <SwitchRow
              label="Onboarding on"
              about="New members answer a few questions right after the welcome screen. Their answers give roles and choose which nebulas they see, so a big constellation feels small on day one."
              on={enabled}
              onChange={setup.turn}
            />
          </Card>
          <EveryoneSees rooms={setup.rooms} onChoose={setup.makeOptional} />
          <QuestionList
            questions={questions}
            selected={index}
            onOpen={open}
            onSelect={select}
            onWrite={setup.write}
          />
        </Sections>
        {question && (
          <QuestionCard
            ref={card}
            question={question}
            rooms={setup.rooms}
            editedId={editedId}
            onEdit={setEditedId}
            onChange={(next) => setup.write(questions.with(index, next))}
            onRemove={() => {
              setup.write(questions.toSpliced(index, 1));
              // Goes to the question before: removing place 2 selects 1. Removing place 0 stays at
              // 0, which is then the question that followed.
              select(Math.max(0, index - 1));
            }}
          />
        )}
      </div>
      <footer className={styles.foot}>
        <Button look="quiet" disabled={questions.length === 0} onClick={() => setIsPreviewed(true)}>
          Preview as a new member
        </Button>
        <p role="status">{setup.isSaved && "Saved"}</p>
        <Button disabled={busy} aria-busy={busy} onClick={setup.save}>
          Save
        </Button>
      </footer>
      {isPreviewed && <Preview questions={questions} onClose={() => setIsPreviewed(false)} />}
    </div>
  );
}
