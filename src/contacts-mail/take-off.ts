import { didItEverLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { confirm } from "@/screen-kit/dialogs";

export interface TakeOff {
  /** The link between the two. */
  edgeId: string;
  /** The record on whose page the link shows. */
  shownOn: string;
  person: string;
  /** The company or the job, in words. */
  from: string;
  /** What becomes of them; left out, that both stay. */
  message?: string;
}

/** Takes a person off a company or a job, once that is confirmed. */
export async function takeOff({ edgeId, shownOn, person, from, message = bothStay(person, from) }: TakeOff) {
  if (!(await confirm(`Take ${person} off ${from}?`, message, "Take off"))) return;
  await save("entities:unlink", { edgeId, userEdit: true }).catch(
    didItEverLand("entities:getDetail", { entityId: shownOn }, ({ related }) =>
      related.every(({ edge }) => edge._id !== edgeId),
    ),
  );
}

const bothStay = (person: string, from: string) =>
  `${person} and ${from} both stay in Zovri. Only the link between them goes, and Zovri won't add it back from email. You can add it again any time.`;
