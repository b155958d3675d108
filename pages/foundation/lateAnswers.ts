/**
 * Lets an answer through until the function that comes back is called. Returned from an effect, it
 * drops the answer once the asker has gone or asks something else:
 *
 *     useEffect(() => whileWanted(nimbro.auth.checkUsername(name), setCheck), [name]);
 */
export function whileWanted<Answer>(
  call: Promise<Answer>,
  onAnswer: (answer: Answer) => void,
): () => void {
  let wanted = true;
  void call.then((answer) => {
    if (wanted) onAnswer(answer);
  });
  return () => {
    wanted = false;
  };
}
