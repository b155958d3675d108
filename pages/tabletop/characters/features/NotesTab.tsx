interface Props {
  characterId: string;
}

export const NotesTab = (_: Props) => null;
