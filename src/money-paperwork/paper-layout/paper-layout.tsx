import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Problem } from "@/screen-kit/screen-states";
import { AskForChange } from "./ask-for-change";
import { EarlierVersion, PrintedOn, RemoveLayout } from "./layout-sections";

/** A layout of one of the business's papers: seen printed on a job, and changed by saying what should change. */
export function PaperLayout() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useRpc("paper:template", { id });
  const templates = useRpc("paper:templates");
  const [job] = templates.data?.jobs ?? [];
  return (
    <Loaded read={read} gone={<Problem retry={read.refetch} />}>
      {(layout) => (
        <Page>
          <Stack.Screen options={{ title: layout.name }} />
          <PrintedOn layout={layout} job={job} isLooking={templates.isPending} />
          <AskForChange layout={layout} job={job} />
          <EarlierVersion layout={layout} />
          <RemoveLayout layout={layout} />
        </Page>
      )}
    </Loaded>
  );
}
