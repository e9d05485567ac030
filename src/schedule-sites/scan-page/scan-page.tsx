/*
 * Decides which screen belongs to the id in the route: the phone's kept copy, the server's copy,
 * or a note that the scan is gone. The kept copy wins even when a server id is known, so
 * `ServerScan` makes no request until the phone has let go of the scan.
 */
import { useLocalSearchParams } from "expo-router";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Loaded } from "@/screen-kit/loaded";
import { Deletable } from "@/screen-kit/saving/deletable";
import { Empty } from "@/screen-kit/screen-states";
import { useKeptScan } from "../kept-scans/use-kept-scan";
import { OnThePhone } from "./on-the-phone";
import { OnZovri } from "./on-zovri";

/** One room scan: what this phone still has of it, and once all of it has gone up, what the server has. */
export function ScanPage() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const { kept, scanId } = useKeptScan(id);
  if (kept) return <OnThePhone scan={kept} />;
  if (!scanId) return <Empty icon="scan-outline" title="This scan isn't on the phone any more" />;
  return (
    <Deletable>
      <ServerScan scanId={scanId} />
    </Deletable>
  );
}

const WHILE_ARRIVING = 5_000;

function ServerScan({ scanId }: { scanId: string }) {
  // Gives 5,000 ms while the status is "uploading". With any other status, or before the first
  // data, it gives false or undefined and no timer runs, so a complete scan isn't read over and
  // over.
  const read = useRpc(
    "venueScans:get",
    { scanId },
    { refetchInterval: ({ state }) => state.data?.status === "uploading" && WHILE_ARRIVING },
  );
  return (
    <Loaded read={read} gone={<Empty icon="scan-outline" title="This scan isn't here any more" />}>
      {(scan) => <OnZovri scan={scan} refetch={read.refetch} />}
    </Loaded>
  );
}
