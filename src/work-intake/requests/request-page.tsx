/*
 * Reads one request by the id in the route and hands it to OpenRequest, together with a way to
 * read it again and a way to start making a job. Until the answer arrives, a copy from any cached
 * list stands in. The sheet for making a job is kept beside the loaded content, in state of its
 * own.
 */
import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { openInstead } from "@/app-frame/opening/open-screen";
import { queryCache } from "@/app-frame/reading/query-cache";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { JobCandidate } from "@/records/job-candidates";
import { Loaded } from "@/screen-kit/loaded";
import { Empty } from "@/screen-kit/screen-states";
import { MakeJob } from "./make-job";
import { OpenRequest } from "./open-request";

/** A request with everything that was read out of its e-mails. */
export function RequestPage() {
  const { id } = useLocalSearchParams<{ id: string }>();
  // The placeholder is looked up by the first part of the query key, so lists of every status and
  // scope that are in the cache are searched. If none has the id, listed gives undefined and the
  // page loads as usual.
  const read = useRpc("jobCandidates:get", { candidateId: id }, { placeholderData: () => listed(id) });
  // The sheet stays with what was typed, though the request goes.
  const [toMake, setToMake] = useState<JobCandidate>();
  // MakeJob stands outside Loaded on purpose: inside, it would be unmounted along with its input
  // when the request is gone. It takes the newest data, or the request as it was when tapped if
  // there is none.
  return (
    <View style={styles.screen}>
      <Loaded
        read={read}
        gone={
          <Empty
            title="This request isn't here any more"
            body="It may have been made a job, or merged with another request about the same work."
          />
        }
      >
        {(request) => <OpenRequest request={request} refetch={read.refetch} onMake={() => setToMake(request)} />}
      </Loaded>
      {toMake && (
        <MakeJob
          candidate={read.data ?? toMake}
          onClose={() => setToMake(undefined)}
          open={(id) => openInstead("/jobs/[id]", { id })}
        />
      )}
    </View>
  );
}

/** As a list has it, so that it shows at once. */
const listed = (id: string): JobCandidate | undefined =>
  queryCache
    .getQueriesData<JobCandidate[]>({ queryKey: ["jobCandidates:list"] })
    .flatMap(([, rows]) => rows ?? [])
    .find(({ _id }) => _id === id);

const styles = StyleSheet.create({ screen: { flex: 1 } });
