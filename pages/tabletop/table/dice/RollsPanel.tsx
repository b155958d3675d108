import { useCf } from "../../basics/cf";

/** All rolls that I may know of, the newest first. */
export function RollsPanel() {
  const rolls = useCf(({ t }) => t.rolls);
  const nameOf = useCf((table) => table.nameOf);
  return (
    <>
      <h2>Roll history</h2>
      <ol>
        {rolls.slice(0, 30).map(({ id, userId, expression, total }) => (
          <li key={id}>{`${nameOf(userId)}: ${expression} = ${total}`}</li>
        ))}
      </ol>
    </>
  );
}
