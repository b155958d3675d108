// The photo and the header picture go up by themselves, before the rest of a profile.
import { answerOf, session, type Tell } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import type { PhotoBytes } from "../../foundation/photos/readPhoto";
import { photoInTurn } from "../../people/basics/account/photoInTurn";
import { changeOfMe } from "./myProfile";

type Choice = PhotoBytes | "remove";

/** Answers whether the server took it. Then the whole page shows it, whatever comes of the rest. */
export async function savePhoto(photo: Choice, tell: Tell): Promise<boolean> {
  const mine = session();
  const { removePhoto, setPhoto } = nimbro.profile;
  const report = changeOfMe();
  const answer = await answerOf(
    photoInTurn(async () => {
      // An upload from the first minutes may have held this one up until somebody else signed in.
      if (mine !== session()) return null;
      return photo === "remove" ? removePhoto() : setPhoto(photo.data, photo.type);
    }),
    tell,
  );
  if (!answer?.ok) return false;
  const avatarVersion = answer.data?.avatarVersion ?? null;
  // A server that does not name the new one tells of it later.
  if (avatarVersion || photo === "remove") report({ avatarVersion });
  return true;
}

export async function saveHeader(header: Choice, tell: Tell): Promise<boolean> {
  const { removeHeader, setHeader } = nimbro.profile;
  const call = header === "remove" ? removeHeader() : setHeader(header.data, header.type);
  const answer = await answerOf(call, tell);
  return answer?.ok === true;
}
