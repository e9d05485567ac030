/*
 * Shows the line or part whose `id` is in the route, or the form for a new line when there is
 * none. `LineOrItsEnd` reads the record and chooses between the live answer and the one that
 * `useOpened` gives; `LineEditor` holds the form and the tab, and tells through `onTyping` whether
 * anything is changed, which settles that choice. Header, heading, progress and tab content all
 * draw from the same `LineView`, so they agree about which line they show.
 */
import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { type LineParams, openLineInstead } from "@/app-frame/opening/open-line";
import { prefetch, useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { isCancelled } from "@/records/lines";
import { FieldsAndButtons } from "@/screen-kit/fields-rest";
import { Loaded } from "@/screen-kit/loaded";
import { HeaderButton } from "@/screen-kit/page/header-button";
import { NoHeaderButtons } from "@/screen-kit/page/no-header-buttons";
import { Page } from "@/screen-kit/page/page";
import { CrashGuard } from "@/screen-kit/page/screen-crash";
import { Deletable } from "@/screen-kit/saving/deletable";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useOpened } from "@/screen-kit/saving/use-opened";
import { useRecordForm } from "@/screen-kit/saving/use-record-form";
import { Empty } from "@/screen-kit/screen-states";
import { Tabs } from "@/screen-kit/tabs";
import { parts } from "@/screen-kit/theme-tokens";
import { formOf } from "../line-editor/line-form";
import { NewLine } from "../line-editor/new-line";
import { useSaveLine } from "../line-editor/use-save-line";
import { type LineView, lineView } from "../line-records/line-view";
import { LineHeading } from "./line-heading";
import { type LineTabKey, lineTabs, shownTab } from "./line-tabs";
import { LineUpTo } from "./line-up-to";
import { type LinePageProps, TabContent } from "./tab-content";
import { useLinesBeside } from "./use-lines-beside";

/** One line of a job, or a part of it, with everything about it; or the form for a new one. */
export function Line({ Comments }: LinePageProps) {
  const { id } = useLocalSearchParams<LineParams>();
  return id ? (
    <Deletable>
      <LineOrItsEnd id={id} Comments={Comments} />
    </Deletable>
  ) : (
    <NewLine />
  );
}

function LineOrItsEnd({ id, Comments }: LinePageProps & { id: string }) {
  // Read beside the line and not after it, or its progress would push the tabs down under the finger.
  useEffect(() => {
    prefetch("processes:forItems", { itemIds: [id] });
  }, [id]);
  const isGone = (
    <>
      <NoHeaderButtons />
      <Empty icon="list-outline" title="This line isn't here any more" body="It may have been taken off the job." />
    </>
  );
  const { data, error, errorUpdateCount, refetch } = useRpc("entities:getDetail", { entityId: id });
  const opened = useOpened(data);
  // What is being typed stays, also when a colleague takes the line off meanwhile.
  const [isTyping, setTyping] = useState(false);
  // Only the data is swapped while somebody types; the error and the way to read again stay those
  // of the live read. Once the form has no changes left, the live data is shown again.
  const read = { data: isTyping ? opened : data, error, errorUpdateCount, refetch };
  return (
    <Loaded read={read} gone={isGone}>
      {(detail) => <LineEditor view={lineView(detail)} onTyping={setTyping} Comments={Comments} />}
    </Loaded>
  );
}

interface LineEditorProps extends LinePageProps {
  view: LineView;
  /** Told whether something on the form has been changed. */
  onTyping: (isTyping: boolean) => void;
}

function LineEditor({ view, onTyping, Comments }: LineEditorProps) {
  const { line, partOf, parts: ownParts } = view;
  const { field, prices } = useRole();
  // Kept above the tabs, so that what was typed outlives a change of tab: the key on `CrashGuard`
  // mounts the content anew each time, which also clears a crash in the tab before.
  const sheet = useRecordForm(() => formOf(line), line);
  const changed = sheet.changed.length > 0;
  // Done in an effect, since this sets state in the parent, which must not happen while this
  // component renders.
  useEffect(() => onTyping(changed), [onTyping, changed]);
  const form = useFormScreen({
    changed,
    where: "on this line",
    save: useSaveLine(line, sheet, { field, prices, isPart: !!partOf }),
  });
  // `pickTab` also goes to `LineUpTo` as the way to the artwork, except for a part, which has no
  // such tab.
  const { tabs, tab, pickTab } = useTabs(view);
  return (
    <>
      <ScreenHeader view={view} tab={tab} />
      <Page>
        <LineHeading view={view} />
        {field("status") && !isCancelled(line) && (
          <FieldsAndButtons>
            <LineUpTo line={line} parts={ownParts} onArtwork={partOf ? undefined : () => pickTab("artwork")} />
          </FieldsAndButtons>
        )}
        <View style={styles.toTheEdges}>
          <Tabs options={tabs} value={tab} onChange={pickTab} />
        </View>
        <CrashGuard key={tab}>
          <TabContent tab={tab} view={view} sheet={sheet} form={form} Comments={Comments} />
        </CrashGuard>
      </Page>
    </>
  );
}

/**
 * A tab that was tapped wins over the one in the route, and whichever it is has to pass
 * `shownTab`. For example, `tab=artwork` on a line without a job shows the steps to a role that is
 * loaded and doesn't run jobs.
 */
function useTabs(view: LineView) {
  const { tab: asked } = useLocalSearchParams<LineParams>();
  const { jobId, line } = view;
  const [picked, pickTab] = useState<LineTabKey>();
  const role = useRole();
  // Comments are counted by job, so without one there are no arguments to ask with. A count of 0
  // leaves the tab's label bare.
  const counts = useRpc("comments:counts", jobId ? { projectId: jobId } : null).data;
  return { tabs: lineTabs(view, counts?.[line._id]?.open), tab: shownTab(picked ?? asked, view, role), pickTab };
}

function ScreenHeader({ view: { line, partOf, jobId }, tab }: { view: LineView; tab: LineTabKey }) {
  // For a part no job is handed on, so it has no lines beside it. With one neighbour both buttons
  // stand and the other is disabled; with none the header has no buttons.
  const { above, below } = useLinesBeside(partOf ? undefined : jobId, line._id);
  // The open tab goes along, so whoever steps down a job with Steps open sees the steps of the
  // next line.
  const step = (label: string, icon: "chevron-up" | "chevron-down", id?: string) => (
    <HeaderButton icon={icon} label={label} disabled={!id} onPress={() => openLineInstead({ id, tab })} />
  );
  const headerRight = () => (
    <View style={styles.steps}>
      {step("Open the line above", "chevron-up", above)}
      {step("Open the line below", "chevron-down", below)}
    </View>
  );
  return (
    <Stack.Screen
      options={{ title: partOf ? "Part" : "Line", headerRight: above || below ? headerRight : undefined }}
    />
  );
}

const styles = StyleSheet.create({
  toTheEdges: { marginHorizontal: -parts.page.padding },
  steps: { flexDirection: "row" },
});
