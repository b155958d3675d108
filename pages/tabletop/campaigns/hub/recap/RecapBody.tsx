import type { GameSession } from "../../../../../bridge/records/tabletop/Hub";

/** The recap of one session, which game masters can write here. Give it the session's id as its key. */
export const RecapBody = ({ session }: { session: GameSession }) => <p>{session.recap}</p>;
