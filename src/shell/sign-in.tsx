import { Image, ScrollView, StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useAuth } from "@/app-frame/sign-in/auth";
import { Announced } from "@/screen-kit/announced";
import { Button } from "@/screen-kit/button";
import { font, space, useTheme } from "@/screen-kit/theme";
import { NewVersionBanner } from "./new-version-banner";

export function SignIn() {
  const { signingIn, error, offerSafari, signIn, signInWithSafari } = useAuth();
  const theme = useTheme();
  const { top } = useSafeAreaInsets();
  return (
    <ScrollView
      style={{ backgroundColor: theme.bg }}
      contentContainerStyle={[styles.page, { paddingTop: top + space.xl }]}
    >
      {/* Floating, it would lie over the buttons. */}
      <NewVersionBanner inPlace />
      <View style={styles.welcome}>
        <Image source={require("../../assets/splash.png")} style={styles.icon} accessible={false} />
        <Text accessibilityRole="header" style={[styles.name, { color: theme.text }]}>
          Zovri
        </Text>
        <Text style={[font.body, styles.centred, { color: theme.muted }]}>
          Your jobs, inbox, team chat and suppliers, on your phone. Sign in with the same account you use on the
          computer.
        </Text>
      </View>
      {error && (
        <Announced>
          <Text style={[font.callout, styles.centred, { color: theme.danger }]}>{error}</Text>
        </Announced>
      )}
      <Button label="Sign in" icon="log-in-outline" busy={signingIn} onPress={signIn} />
      {offerSafari && (
        <Button label="Sign in with Safari" icon="compass-outline" kind="soft" onPress={signInWithSafari} />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: space.md, padding: space.xl, width: "100%", maxWidth: 440, alignSelf: "center" },
  welcome: { flexGrow: 1, alignItems: "center", justifyContent: "center", gap: space.md, paddingBottom: space.xl },
  icon: { width: 112, height: 112, marginBottom: space.md },
  name: { fontSize: 40, lineHeight: 46, fontWeight: "800", letterSpacing: -1.2 },
  centred: { textAlign: "center" },
});
