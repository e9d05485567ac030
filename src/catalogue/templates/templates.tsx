import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { isSameFolder } from "@/records/folders";
import type { JobTemplate } from "@/records/job-templates";
import { search } from "@/screen-kit/lists/list-search";
import { Loaded } from "@/screen-kit/loaded";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Empty } from "@/screen-kit/screen-states";
import { space, useTheme } from "@/screen-kit/theme";
import { ShelfList } from "../folder-shelf/shelf-list";
import { shelfRows } from "../folder-shelf/shelf-rows";
import { ShelfSearch } from "../folder-shelf/shelf-search";
import { useFolders } from "../folder-shelf/use-folders";
import { useKeep } from "../folder-shelf/use-keep";
import { useOpenFolders } from "../folder-shelf/use-open-folders";
import { TemplateRow } from "./template-row";
import { readable } from "./template-words";
import { useTemplateMenu } from "./use-template-menu";

const SHELF = "jobTemplates";

/** Jobs that the business does often, to start others from. */
export function Templates() {
  const { bg } = useTheme();
  const [words, setWords] = useState("");
  const read = useRpc("jobs:templates");
  const folders = useFolders(SHELF);
  const refresh = useRefresh(read, [folders]);
  const { isOpen, setOpen } = useOpenFolders(SHELF);
  const { runJobs } = useRole();
  const { keep, bar } = useKeep(SHELF, readable);
  const menu = useTemplateMenu(keep);
  const found = read.data && search(read.data, words, searchedTexts);
  const list = {
    shelf: SHELF,
    onFold: setOpen,
    renderEntry: (template: JobTemplate) => (
      <TemplateRow
        key={template._id}
        template={template}
        isSearch={!!words}
        onMenu={runJobs ? () => menu(template) : undefined}
      />
    ),
    ...refresh,
  } as const;

  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <ShelfSearch onSearch={setWords} placeholder="Search templates and what's in them" found={found?.length} />
      <Loaded read={read}>
        {(templates) =>
          words ? (
            <ShelfList
              {...list}
              key={words}
              rows={(found ?? []).map(atTop)}
              empty={<Empty icon="copy-outline" title="No template matches that" />}
            />
          ) : (
            <Loaded read={folders}>
              {({ folders: all = [] }) => (
                <ShelfList
                  {...list}
                  rows={shelfRows({
                    shelf: SHELF,
                    folders: all,
                    isOpen,
                    inside: ({ name }) => templates.filter(({ folder }) => isSameFolder(folder, name)).map(inFolder),
                    loose: templates.filter(({ folder }) => !folder).map(atTop),
                    mayChange: runJobs,
                  })}
                  empty={
                    <Empty
                      icon="copy-outline"
                      title="No job templates yet"
                      body="On the website, save a job you do often as a template from its More menu."
                    />
                  }
                />
              )}
            </Loaded>
          )
        }
      </Loaded>
      {bar}
    </View>
  );
}

const atTop = (entry: JobTemplate) => ({ key: entry._id, kind: "entry", entry }) as const;
const inFolder = (entry: JobTemplate) => ({ ...atTop(entry), inside: true });

const searchedTexts = ({ name, customerName, folder, lineNames }: JobTemplate) => [
  name,
  customerName,
  folder,
  ...(lineNames ?? []),
];

const styles = StyleSheet.create({
  screen: { flex: 1, gap: space.md, paddingTop: space.md },
});
