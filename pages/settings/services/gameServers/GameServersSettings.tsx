/*
 * Lists the linked game servers and opens the dialog that adds one. The list, the dialog's write
 * and the reload after linking all go through the same links object. The name for the success
 * notice is kept here, not in the dialog, so it outlives the dialog's closing.
 */
import { useState } from "react";
import { type GameLink, gameLink } from "../../../../bridge/records/GameLink";
import { Button } from "../../../foundation/controls/Button";
import { AccessPage } from "../access/AccessPage";
import { accessList } from "../access/accessList";
import { EnterCode } from "./EnterCode";
import { GameLinkItem } from "./GameLinkItem";

/**
 * Made once for the module, so it stays the same object across renders and visits to the page.
 */
const links = accessList("/account/game-links", "servers", gameLink, ({ id }) => id);

export function GameServersSettings() {
  // Lowering it unmounts EnterCode, so the next opening starts with an empty field.
  const [entering, setEntering] = useState(false);
  const [linked, setLinked] = useState<string | null>(null);

  function takeLinked(serverName: string): void {
    setLinked(serverName);
    // The answer to linking brings only a name, so the row itself has to come from a fresh load.
    void links.load();
  }

  function unlink({ serverName }: GameLink, end: () => Promise<void>): Promise<void> {
    // Drops the notice if it speaks of this server, before the unlinking is done; a notice about
    // another name stays. The comparison is by name because that is all linked holds.
    setLinked((name) => (name === serverName ? null : name));
    return end();
  }

  return (
    <>
      <AccessPage
        title="Linked game servers"
        about="Game servers that let you in with your Nimbro account. Each one only sees your Nimbro name and your roles in its constellation."
        action={
          <Button small onClick={() => setEntering(true)}>
            Enter a code
          </Button>
        }
        notice={linked && `Linked to ${linked}. Go back to the game: you'll join in a moment.`}
        list={links}
        none="No game servers yet. When a server asks you to link your Nimbro account, press Enter a code."
        after="Unlinking means the server can't look you up any more; you'll be asked for a new code next time you join. Your characters and progress stay on the game server."
      >
        {(link, end) => (
          <GameLinkItem key={link.id} link={link} onUnlink={() => unlink(link, end)} />
        )}
      </AccessPage>
      {entering && (
        <EnterCode write={links.write} onLinked={takeLinked} onClose={() => setEntering(false)} />
      )}
    </>
  );
}
