import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { shareText } from "@/platform/share-text";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { teamAddress } from "../team-address";

const MAY_TURN_ON = ["owner", "admin"];

/** Over the shared inbox: the address that leads there. */
export function TeamAddressLine() {
  const { muted, text } = useTheme();
  const { data: org, isLoading, isError } = useRpc("orgs:get");
  const role = useRpc("me:get").data?.role ?? "";
  const address = org?.slug && org.settings?.sharedInbox?.on !== false ? teamAddress(org.slug) : undefined;
  // Nobody knows then whether there is an address.
  if (isError && !org) return null;
  return (
    <View style={styles.line}>
      <Text selectable style={[font.subhead, styles.words, { color: muted }]}>
        {address ? (
          <>
            Email to <Text style={{ color: text }}>{address}</Text> lands here, for the whole team.
          </>
        ) : isLoading ? (
          "Finding the team's address…"
        ) : (
          "Your team doesn't have an email address on Zovri."
        )}
      </Text>
      {address ? (
        <TextAction label="Copy" accessibilityLabel="Copy the team's address" onPress={() => shareText(address)} />
      ) : (
        !isLoading &&
        MAY_TURN_ON.includes(role) && <TextAction label="Turn it on" onPress={() => openScreen("/team-email")} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.md,
    paddingHorizontal: space.lg,
    paddingBottom: space.md,
  },
  // As high as the address makes it, so that the list under it doesn't move once that is known.
  words: { flex: 1, minHeight: 2 * font.subhead.lineHeight },
});
