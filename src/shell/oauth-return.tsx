import { router, useRoute } from "expo-router";
import { useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useAuth } from "@/app-frame/sign-in/auth";
import { finishSafariSignIn } from "@/app-frame/sign-in/signing-in";
import { Announced } from "@/screen-kit/announced";
import { Button } from "@/screen-kit/button";
import { font, space, useTheme } from "@/screen-kit/theme";
import { LeadTo } from "./lead-to";

/** Where a sign-in in the phone's browser comes back to. */
export function OAuthReturn() {
  // `useLocalSearchParams` would decode a code that is decoded already, and damage one that holds a "%".
  const { code, state }: { code?: string; state?: string } = useRoute().params ?? {};
  const [outcome, setOutcome] = useState<{ problem?: string }>();
  const { signedIn } = useAuth();
  const theme = useTheme();

  useEffect(() => {
    finishSafariSignIn(code, state).then((problem) => setOutcome({ problem }));
  }, [code, state]);

  if (outcome && !outcome.problem) return <LeadTo href={signedIn ? "/" : "/sign-in"} />;
  return (
    <View style={[styles.page, { backgroundColor: theme.bg }]}>
      {outcome && (
        <>
          <Announced>
            <Text style={[font.body, styles.words, { color: theme.danger }]}>{outcome.problem}</Text>
          </Announced>
          <Button label="Back to sign in" onPress={() => router.dismissTo("/sign-in")} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: "center", justifyContent: "center", gap: space.xl, padding: space.xl },
  words: { textAlign: "center", maxWidth: 360 },
});
