import { useShallow } from "zustand/react/shallow";
import { useCf } from "../basics/cf";

/** Everybody at the table but me, by their ids. */
export const useOthers = (): string[] =>
  useCf(
    useShallow(({ t, me }) =>
      t.members.map(({ userId }) => userId).filter((userId) => userId !== me.id),
    ),
  );
