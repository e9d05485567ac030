/*
 * Reads the job cards through one query and lists their names. readCards asks for them in a single
 * POST, with the token that session storage has to hold by then.
 */
import { FlashList } from "@shopify/flash-list";
import { useQuery } from "@tanstack/react-query";
import { Text, View } from "react-native";

interface Card {
  _id: string;
  name: string;
}

/** The least that an app with these packages does before its first card shows. */
export default function Jobs() {
  const { data } = useQuery({ queryKey: ["jobs"], queryFn: readCards });
  return (
    <FlashList
      data={data}
      renderItem={({ item }) => (
        <View accessible role="button" aria-label={` · ${item.name}`}>
          <Text>{item.name}</Text>
        </View>
      )}
    />
  );
}

async function readCards(): Promise<Card[]> {
  // Without a stored session the empty object keeps the destructuring from throwing, and the
  // request goes out with "Bearer undefined".
  const { accessToken } = JSON.parse(window.sessionStorage.getItem("zovri.session.2") ?? "{}");
  const reply = await fetch("/api/rpc", {
    method: "POST",
    headers: { "content-type": "application/json", authorization: `Bearer ${accessToken}` },
    body: JSON.stringify({ kind: "query", path: "entities:jobCards", args: {} }),
  });
  return (await reply.json()).value;
}
