import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { openScreen } from "@/app-frame/opening/open-screen";
import { readKey, useRpc } from "@/app-frame/reading/use-rpc";
import type { ContactGroup } from "@/records/contacts";
import { AddRow } from "@/screen-kit/add-row";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { editField } from "@/screen-kit/edit/edit-field";
import { Fact } from "@/screen-kit/fact";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { contactName } from "@/screen-kit/people/person-words";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { takeOutOfGroup } from "./group-members";
import { openAddToGroup } from "./open-add-to-group";

/** One group, with who is in it. */
export function GroupPage() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useRpc("entities:group", { groupId: id });
  const refresh = useRefresh(read);

  return (
    <Loaded read={read} gone={<Empty title="This group isn't here any more" />}>
      {(group) => (
        <Page {...refresh}>
          <Stack.Screen options={{ title: group.name }} />
          <GroupFacts groupId={id} group={group} />
          <Members groupId={id} group={group} />
        </Page>
      )}
    </Loaded>
  );
}

function GroupFacts({ groupId, group: { name, notes } }: { groupId: string; group: ContactGroup }) {
  const record = { of: readKey("entities:group", { groupId }) };
  const rename = () =>
    editField({
      title: "Name",
      label: "Group name",
      value: name,
      path: "entities:saveGroup",
      args: { groupId },
      record,
      key: "name",
      required: true,
    });
  const note = () =>
    editField({
      title: "Notes",
      label: "Notes about the group",
      value: notes,
      path: "entities:saveGroup",
      args: { groupId, name },
      record: { ...record, along: ["name"] },
      key: "notes",
      multiline: true,
    });
  return (
    <Section title="Group">
      <Rows>
        <Fact label="Name" value={name} onPress={rename} />
        <Fact label="Notes" value={notes} onPress={note} />
      </Rows>
    </Section>
  );
}

function Members({ groupId, group }: { groupId: string; group: ContactGroup }) {
  const { members, memberKind } = group;
  const add = () =>
    openAddToGroup({
      groupId,
      kind: memberKind ?? "company",
      exclude: members.map(({ _id }) => _id).join(","),
    });
  return (
    <Section title={`In this group (${members.length})`}>
      <Rows>
        {members.map((member) => (
          <MemberRow key={member._id} groupId={groupId} groupName={group.name} member={member} />
        ))}
        <AddRow title="Add to the group" onPress={add} />
      </Rows>
    </Section>
  );
}

const MEMBER_KIND_WORDS = new Map([
  ["person", "Person"],
  ["company", "Company"],
]);

interface MemberRowProps {
  groupId: string;
  groupName: string;
  member: ContactGroup["members"][number];
}

function MemberRow({ groupId, groupName, member }: MemberRowProps) {
  const { _id: memberId, kind } = member;
  const name = contactName(member);
  const choose = useChooser();
  const { run: act } = useAction(async () => {
    const picked = await choose({
      title: name,
      options: [
        { key: "open", label: `Open ${name}` },
        { key: "remove", label: `Take out of ${groupName}`, destructive: true },
      ],
    });
    if (picked === "open") openScreen("/contacts/[id]", { id: memberId });
    if (picked !== "remove") return;
    const message = "They stay in Zovri; only the group changes.";
    if (await confirm(`Take ${name} out of ${groupName}?`, message, "Take out"))
      await takeOutOfGroup({ groupId, memberId });
  });
  return <Row title={name} subtitle={MEMBER_KIND_WORDS.get(kind) ?? kind} whole onPress={act} />;
}
