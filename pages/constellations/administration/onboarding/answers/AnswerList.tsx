import { LinkButton } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { Item } from "../../../../foundation/rows/Item";
import { CardList, Empty } from "../../../../foundation/rows/Section";
import { useConstellation } from "../../../basics/here";
import { pickedOf } from "../../../basics/onboarding";

interface Props {
  /** The question that was changed last: the keyboard comes back to it. */
  last: string;
  onChange: (questionId: string) => void;
}

export function AnswerList({ last, onChange }: Props) {
  const questions = useConstellation(({ onboarding }) => onboarding?.questions) ?? [];
  const picks = useConstellation(({ me }) => me.onboarding?.answers) ?? {};
  if (questions.length === 0) return <Empty>This constellation has no questions right now.</Empty>;
  return (
    <CardList>
      {questions.map((question) => {
        const { id, title } = question;
        const labels = pickedOf(question, picks).map(({ label }) => label);
        return (
          <li key={id}>
            <Item
              name={<EmojiText text={title} />}
              actions={
                <LinkButton
                  aria-label={`Change ${title}`}
                  data-autofocus={id === last || undefined}
                  onClick={() => onChange(id)}
                >
                  Change
                </LinkButton>
              }
            >
              <p>
                <EmojiText text={labels.join(", ") || "Not now"} />
              </p>
            </Item>
          </li>
        );
      })}
    </CardList>
  );
}
