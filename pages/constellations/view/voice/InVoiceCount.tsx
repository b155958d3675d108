/** On the row of a voice nebula. */
export const InVoiceCount = ({ count }: { count: number }) => <small>{count} in voice</small>;
