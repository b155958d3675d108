import type { User } from "../../../../bridge/records/User";
import { Button } from "../../../foundation/controls/Button";
import { openConstellation, openCreateJoin } from "../../basics/joining";
import { useCards } from "../../basics/lists";
import { leave } from "../../basics/phase";

/** All my constellations, and the ways to more of them. */
export function Dashboard({ me }: { me: User }) {
  const cards = useCards();
  return (
    <main>
      <div className="drag-strip" />
      <Button aria-label="Back to Nimbro home: Chats, Friends and Groups" onClick={leave}>
        Back to Nimbro
      </Button>
      <h1>Your constellations</h1>
      <p>{me.displayName}</p>
      <Button onClick={() => openCreateJoin("join")}>Join with an invite</Button>
      <Button onClick={() => openCreateJoin("create")}>Create a constellation</Button>
      {cards.map(({ id, name, memberCount, onlineCount }) => (
        <Button
          key={id}
          aria-label={`${name}, ${memberCount} members, ${onlineCount} online`}
          onClick={() => openConstellation(id)}
        >
          {name}
        </Button>
      ))}
    </main>
  );
}
