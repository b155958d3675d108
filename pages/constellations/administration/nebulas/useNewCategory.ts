/*
 * Asks the server for a new category and finds its id by comparing the answer with the categories
 * known just before the request.
 */
import { useHere } from "../../basics/here";
import { adminApi } from "../basics/adminApi";
import { useChanges } from "../basics/changes";

/** Adds a category, and gives its id once it is there. */
export function useNewCategory() {
  const { constellationId } = useHere();
  const { run } = useChanges();
  return async (name: string): Promise<string | undefined> => {
    let added: string | undefined;
    await run(async ({ categories }) => {
      const answer = await adminApi.addCategory(constellationId, name);
      const isNew = ({ id }: { id: string }) => !categories.some((each) => each.id === id);
      if (answer.ok) added = answer.data.constellation.categories.findLast(isNew)?.id;
      return answer;
    });
    // Stays undefined when the request was refused, so callers must check it before using the new
    // category.
    return added;
  };
}
