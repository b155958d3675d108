// Profile cards and games, on the main screen's state.
import { useLoaded } from "../../foundation/useLoaded";
import type { ProfileActions } from "../../people/profile/ProfileActions";
import type { PieceProps } from "../features/feature";
import { callFriend } from "../state/chats/actions";
import { enterConstellation } from "../state/constellations";
import { toggleOnlineAlert } from "../state/friends/actions";
import { openChatWithFound, useFriendDialogs } from "../state/friends/dialogs";
import {
  closeMine,
  closeProfile,
  closeProfileOf,
  useProfiles,
  viewPerson,
} from "../state/profiles";
import { reportPerson } from "../state/reports";
import { openSettings } from "../state/settings";

const loadProfileCard = () => import("../../people/profile/ProfileCard");
const loadMyProfileCard = () => import("../../people/profile/MyProfileCard");
const loadMyGames = () => import("../../people/games/MyGames");
const loadYear = () => import("../../people/year/YearInGlowDialog");

const ACTIONS: ProfileActions = {
  onMessage: openChatWithFound,
  onCall: callFriend,
  onRemove(person) {
    closeProfile();
    useFriendDialogs.setState({ confirm: { kind: "remove", person } });
  },
  onBlock(person) {
    closeProfile();
    useFriendDialogs.setState({ confirm: { kind: "block", person } });
  },
  onOnlineAlert: toggleOnlineAlert,
  onViewPerson: viewPerson,
  onOpenConstellation: enterConstellation,
  onReport(person) {
    closeProfile();
    reportPerson(person);
  },
};

function editProfile(): void {
  closeMine();
  openSettings("profile");
}

export function PersonProfile() {
  const person = useProfiles(({ viewing }) => viewing);
  const { ProfileCard } = useLoaded(loadProfileCard, person !== null);
  if (!person || !ProfileCard) return null;
  const close = () => closeProfileOf(person);
  return <ProfileCard key={person.id} person={person} actions={ACTIONS} onClose={close} />;
}

export function MyProfile({ me }: PieceProps) {
  const open = useProfiles(({ mine }) => mine === "profile");
  const { MyProfileCard } = useLoaded(loadMyProfileCard, open);
  return (
    open &&
    MyProfileCard && <MyProfileCard me={me} onClose={closeMine} onEditProfile={editProfile} />
  );
}

export function Games({ me }: PieceProps) {
  const open = useProfiles(({ mine }) => mine === "games");
  const { MyGames } = useLoaded(loadMyGames, open);
  return open && MyGames && <MyGames me={me} onClose={closeMine} />;
}

export function Year() {
  const open = useProfiles(({ mine }) => mine === "year");
  const { YearInGlowDialog } = useLoaded(loadYear, open);
  return open && YearInGlowDialog && <YearInGlowDialog onClose={closeMine} />;
}
