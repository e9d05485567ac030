import { useLocalSearchParams } from "expo-router";
import { useEffect, useState } from "react";
import { openInstead } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { confirm } from "@/screen-kit/dialogs";
import type { FileParams } from "@/screen-kit/files/open-file";
import { removeFile } from "@/screen-kit/files/remove-file";
import { shareFile } from "@/screen-kit/files/share-file";
import { viewKind } from "@/screen-kit/files/view-kind";
import { useScreenFocused } from "@/screen-kit/page/screen-focus";
import { Deletable, useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { Empty, Loading } from "@/screen-kit/screen-states";
import { useAction } from "@/screen-kit/use-action";
import { FileBody } from "./file-body";
import { FileHeader } from "./file-header";
import { mayRemoveFile, pagesAsked, sourceOf } from "./file-params";

/** One file over the whole screen, whatever it is. */
export const FileView = () => (
  <Deletable>
    <OpenFile />
  </Deletable>
);

function OpenFile() {
  const params = useLocalSearchParams<FileParams>();
  const { id } = params;
  const { name, mimeType, kind, isUnknown, askAgain } = useFile(params);
  const source = sourceOf(params);
  const { wanted, start } = pagesAsked(params);
  const [hasNothing, setNothing] = useState(false);
  const hasFailed = hasNothing || isUnknown;
  const isDark = !hasFailed && (kind === "picture" || kind === "drawing");

  const isInFront = useScreenFocused();
  const mailId = kind === "email" ? id : undefined;
  useEffect(() => {
    if (mailId && isInFront) openInstead("/email-file", { id: mailId, name });
  }, [mailId, name, isInFront]);

  const share = useAction(() => source && shareFile(source, name || "file", mimeType, { pages: wanted }));
  const { addFiles } = useRole();
  const deleteAndLeave = useDeleteAndLeave();
  const remove = useAction(async () => {
    if (!id || !(await confirm("Remove this file?", "It comes off the job for everyone.", "Remove"))) return;
    await deleteAndLeave(() => removeFile(id));
  });

  return (
    <>
      <FileHeader
        name={name}
        isDark={isDark}
        share={source && share}
        remove={mayRemoveFile(params, addFiles) ? remove : undefined}
      />
      {source && kind && !mailId ? (
        <FileBody
          file={{ source, name, mimeType, kind, hasFailed }}
          pages={{ wanted, start }}
          onNothing={() => setNothing(true)}
          onRetry={() => (isUnknown ? askAgain() : setNothing(false))}
          onShare={share.run}
        />
      ) : source ? (
        <Loading />
      ) : (
        <Empty title="This file isn't here any more" />
      )}
    </>
  );
}

/** What the file is called, and which view it needs; none while the server is being asked for its name. */
function useFile({ id, name, type }: FileParams) {
  const { data, isPending, isError, refetch } = useRpc("drive:get", id && name === undefined ? { fileId: id } : null);
  const file = { name: name ?? data?.name ?? "", mimeType: type ?? data?.mimeType };
  const isAsking = !!id && name === undefined && isPending;
  const kind = isAsking ? undefined : viewKind(file.name, file.mimeType);
  return { ...file, kind, isUnknown: isError && !data, askAgain: refetch };
}
