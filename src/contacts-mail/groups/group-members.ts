import { readNow } from "@/app-frame/reading/use-rpc";
import { didItEverLand, didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";

interface Member {
  groupId: string;
  memberId: string;
}

export const addToGroup = (member: Member): Promise<unknown> =>
  save("entities:addToGroup", member).catch(didItLand(() => isInGroup(member)));

export const takeOutOfGroup = (member: Member): Promise<unknown> =>
  save("entities:removeFromGroup", member).catch(
    didItEverLand(async () => {
      const isIn = await isInGroup(member);
      return isIn === undefined ? undefined : !isIn;
    }),
  );

/** Nothing where the group is gone. */
async function isInGroup({ groupId, memberId }: Member): Promise<boolean | undefined> {
  const group = await readNow("entities:group", { groupId });
  return group?.members.some(({ _id }) => _id === memberId);
}
