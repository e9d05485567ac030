import { didItEverLand, didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";

interface Member {
  groupId: string;
  memberId: string;
}

export const addToGroup = ({ groupId, memberId }: Member): Promise<unknown> =>
  save("entities:addToGroup", { groupId, memberId }).catch(
    didItLand("entities:group", { groupId }, ({ members }) => members.some(({ _id }) => _id === memberId)),
  );

export const takeOutOfGroup = ({ groupId, memberId }: Member): Promise<unknown> =>
  save("entities:removeFromGroup", { groupId, memberId }).catch(
    didItEverLand("entities:group", { groupId }, ({ members }) => members.every(({ _id }) => _id !== memberId)),
  );
