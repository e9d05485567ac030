import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Loaded } from "@/screen-kit/loaded";
import { Loading } from "@/screen-kit/screen-states";
import type { TemplateStartParams } from "./open-template";
import { StartForm } from "./start-form";

/** Asks what a template leaves open, and starts a job from it. */
export function TemplateStart() {
  const { id, name } = useLocalSearchParams<TemplateStartParams>();
  const read = useRpc("jobs:templateProposal", { templateId: id });
  // The day that it suggests mustn't come up while somebody fills in the form. Without it the job can start all the same.
  const plan = useRpc("jobs:datesPlan", { templateId: id });
  return (
    <>
      <Stack.Screen options={{ title: name || "New job" }} />
      <Loaded read={read}>
        {(proposal) =>
          plan.isPending ? <Loading /> : <StartForm templateId={id} proposal={proposal} plan={plan.data} />
        }
      </Loaded>
    </>
  );
}
