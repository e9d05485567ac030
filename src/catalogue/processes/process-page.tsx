import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { readKey, useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import type { Process, ProcessUse } from "@/records/processes";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { editField } from "@/screen-kit/edit/edit-field";
import { FlowingText } from "@/screen-kit/flowing-text";
import { CappedRows } from "@/screen-kit/lists/capped-rows";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row } from "@/screen-kit/row";
import { Deletable, useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TapArea } from "@/screen-kit/tap-area";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { archiveProcess, bringBackProcess } from "./change-process";
import { ProcessIcon } from "./process-icon";
import { LookSection, usePickIcon } from "./process-look-section";
import { MaterialsSection } from "./process-materials";
import { NameSection } from "./process-name";
import { PriceSection } from "./process-price";
import { UseSection } from "./process-use";
import { kindOf, makesSomething } from "./process-words";

/** One kind of thing that the workshop does: how it is used, what it costs and how it is done. */
export function ProcessPage() {
  return (
    <Deletable>
      <ProcessBody />
    </Deletable>
  );
}

function ProcessBody() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useRpc("processes:get", { processId: id });
  const refresh = useRefresh(read);

  const { prices } = useRole();
  return (
    <Loaded read={read} gone={<Empty title="This process isn't here any more" />}>
      {({ process, used = [] }) => (
        <Page {...refresh}>
          <Stack.Screen options={{ title: process.name }} />
          <Head process={process} />
          {process.archived && <RemovedSection processId={id} />}
          <NameSection process={process} />
          <UseSection process={process} />
          {makesSomething(process) && <MaterialsSection process={process} />}
          {prices && <PriceSection process={process} />}
          <LookSection process={process} />
          <GuideSection process={process} />
          {used.length > 0 && <UsedOn used={used} />}
          <ArchiveButton processId={id} />
        </Page>
      )}
    </Loaded>
  );
}

function Head({ process }: { process: Process }) {
  const { name, icon, color, lines } = process;
  const { text, muted } = useTheme();
  const pickIcon = usePickIcon(process);
  const use = lines ? `used on ${counted(lines, "line")}` : "not used yet";
  return (
    <View style={styles.head}>
      <TapArea accessibilityLabel="Change its icon" onPress={pickIcon}>
        <ProcessIcon icon={icon} color={color} size={52} />
      </TapArea>
      <View style={styles.words}>
        <Text accessibilityRole="header" style={[font.title, { color: text }]}>
          {name}
        </Text>
        <FlowingText style={[font.subhead, { color: muted }]}>{joined([kindOf(process)?.label, use])}</FlowingText>
      </View>
    </View>
  );
}

function RemovedSection({ processId }: { processId: string }) {
  const { run, busy } = useAction(() => bringBackProcess(processId));
  return (
    <Section>
      <Row
        title="Removed"
        subtitle="Not offered for new lines. Lines that use it keep it."
        whole
        right={<TextAction label="Bring back" busy={busy} onPress={run} />}
      />
    </Section>
  );
}

function GuideSection({ process: { _id: processId, guide } }: { process: Process }) {
  const { text, faint } = useTheme();
  const edit = () =>
    editField({
      title: "How we do it",
      label: "Steps, settings, what to check",
      value: guide,
      path: "processes:save",
      args: { processId },
      record: { of: readKey("processes:get", { processId }), at: ["process"] },
      key: "guide",
      multiline: true,
    });
  return (
    <Section
      title="How we do it"
      action={<TextAction label="Edit" accessibilityLabel="Edit how we do it" onPress={edit} />}
    >
      <Text selectable style={[font.body, styles.guide, { color: guide ? text : faint }]}>
        {guide || "No instructions yet. Write down how your team does this step."}
      </Text>
    </Section>
  );
}

function UsedOn({ used }: { used: ProcessUse[] }) {
  const now = useNow();
  return (
    <Section title="Recently used on">
      <CappedRows
        list={used}
        max={20}
        noun={{ one: "line", many: "lines" }}
        rowKey={({ _id }) => _id}
        render={({ item, job, note, at }) => (
          <Row
            title={item?.name ?? "A line"}
            subtitle={joined([job?.name, note])}
            detail={when(at, now)}
            onPress={job && (() => openJob(job._id))}
          />
        )}
      />
    </Section>
  );
}

function ArchiveButton({ processId }: { processId: string }) {
  const archiveAndLeave = useDeleteAndLeave();
  const { run, busy } = useAction(async () => {
    const message = "It's no longer offered for new lines. Lines that use it keep it.";
    if (await confirm("Archive this process?", message, "Archive"))
      await archiveAndLeave(() => archiveProcess(processId));
  });
  return <Button label="Archive process" kind="danger" busy={busy} onPress={run} />;
}

const styles = StyleSheet.create({
  head: { flexDirection: "row", alignItems: "center", gap: space.md },
  words: { flex: 1, gap: 2 },
  guide: { padding: space.lg },
});
