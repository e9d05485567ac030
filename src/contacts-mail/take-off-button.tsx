import { RemoveButton } from "@/screen-kit/saving/remove-button";
import { useAction } from "@/screen-kit/use-action";
import { type TakeOff, takeOff } from "./take-off";

/** Takes a person off a company or a job. */
export function TakeOffButton(link: TakeOff) {
  const { run } = useAction(() => takeOff(link));
  return <RemoveButton label={`Take ${link.person} off ${link.from}`} onPress={run} />;
}
