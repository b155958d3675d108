import type { TablePing } from "../../../basics/cues";

interface Props {
  /** Of this scene. */
  pings: TablePing[];
  nameOf: (userId: string) => string;
}

/** The spots that people point at. */
export const Pings = ({ pings, nameOf }: Props) => (
  <>
    {pings.map(({ id, userId, x, y }) => (
      <g key={id} transform={`translate(${x} ${y})`}>
        <circle r={24} />
        <text y={48}>{nameOf(userId)}</text>
      </g>
    ))}
  </>
);
