import { useLocalSearchParams } from "expo-router";
import { StyleSheet, View } from "react-native";
import { queryCache } from "@/app-frame/query-cache";
import { useRpc } from "@/app-frame/use-rpc";
import type { JobCandidate } from "@/records/job-candidates";
import { Loaded } from "@/screen-kit/loaded";
import { Empty } from "@/screen-kit/screen-states";
import { OpenRequest } from "./open-request";

/** A request with everything that was read out of its e-mails. */
export function RequestPage() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useRpc("jobCandidates:get", { candidateId: id }, { placeholderData: () => listed(id) });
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
        {(request) => <OpenRequest request={request} refetch={read.refetch} />}
      </Loaded>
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
