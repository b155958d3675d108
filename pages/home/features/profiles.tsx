import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GamepadIcon } from "../../foundation/icons/calls";
import { ProfileIcon } from "../../foundation/icons/people";
import { Games, MyProfile, PersonProfile, Year } from "../dialogs/profiles";
import { openMine } from "../state/profiles";
import type { Feature } from "./feature";

/** Everybody's profile card, and what the gear's menu has about oneself. */
export const profiles: Feature = {
  layers: { myGames: Games, myProfile: MyProfile, profile: PersonProfile, yearInGlow: Year },
  menu: {
    viewProfile: {
      label: "View my profile",
      icon: <ProfileIcon size={18} />,
      onClick: () => openMine("profile"),
    },
    myGames: {
      label: "My games",
      icon: <GamepadIcon size={18} />,
      onClick: () => openMine("games"),
    },
    yearInGlow: {
      label: "Year in Glow",
      icon: (
        <span aria-hidden="true">
          <EmojiText text="✨" />
        </span>
      ),
      onClick: () => openMine("year"),
    },
  },
};
