/*
 * Shows a 3D page drawn by the server and passes messages between it and the screen. When the page
 * reports that it is ready, start signs it in together with what to show; from then on hear takes
 * in titles, requests for a new sign-in and answers about AR. A press on an AR button stores the
 * size, marks a model as being made and tells the page. The model's address comes back later as a
 * message, and is opened in the size stored at the press. A failed load swaps the page for a
 * notice and turns both buttons off.
 */
import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useRef, useState } from "react";
import { StyleSheet, useColorScheme, View } from "react-native";
import { showAlert } from "@/platform/alert";
import { BottomBar } from "@/screen-kit/bottom-bar";
import { Button } from "@/screen-kit/button";
import { ServerPage, type ServerPageHandle } from "@/screen-kit/page/server-page";
import { Empty } from "@/screen-kit/screen-states";
import { space } from "@/screen-kit/theme";
import { type ArSize, openAr } from "./open-ar";
import { readArAnswer } from "./space-messages";

const SPACE_PAGE = "/mobile/space";

/**
 * The colour scheme is part of the address, so switching between light and dark gives the page a
 * new path.
 */
const spaceAddress = (dark: boolean): string => `${SPACE_PAGE}?theme=${dark ? "dark" : "light"}`;

/** The one model format that the phone's AR viewer reads. */
const arKind = () => "glb";

type SpaceParams = { venueId?: string; zoneId?: string; jobId?: string; title?: string };

/** A venue, a zone or a job's setup in 3D, drawn by the server's own page, and from there in AR. */
export function SpaceScreen() {
  // The ids are passed on as they come: one that isn't in the route is undefined and drops out of
  // the JSON, so a bare /space sends an empty show.
  const { venueId, zoneId, jobId, title: firstTitle = "In 3D" } = useLocalSearchParams<SpaceParams>();
  const isDark = useColorScheme() === "dark";
  const page = useRef<ServerPageHandle>(null);
  const [title, setTitle] = useState(firstTitle);
  const [failed, setFailed] = useState(false);
  // The page's answer doesn't say which size it was made for, so the size is kept here from the
  // press until the model opens.
  const [asked, setAsked] = useState<ArSize>("real");
  // True from the press until an answer comes. Besides making a button busy, it tells start that a
  // request may have to be sent again.
  const [making, setMaking] = useState(false);

  // Without a mounted page the ref is null and nothing is sent.
  const tellOfAr = (size: ArSize) => page.current?.tell({ ar: { size, kind: arKind() } });
  const askForModel = (size: ArSize) => {
    setAsked(size);
    setMaking(true);
    tellOfAr(size);
  };
  const start = async () => {
    // The sign-in has to come before the repeated request, so that the page knows who asks and
    // what is shown before it makes a model.
    await page.current?.signIn({ show: { venueId, zoneId, jobId } });
    // What was asked of a page that didn't listen yet is lost.
    if (making) tellOfAr(asked);
  };
  const hear = (message: Record<string, unknown>) => {
    // A title that is missing, empty or not a string leaves the present one. The result is held in
    // a local because the state changes at the next render, while a model in this same message
    // must already open under the new title.
    const newTitle = typeof message.title === "string" && message.title ? message.title : title;
    setTitle(newTitle);
    if (message.token === "please") page.current?.renewSignIn();
    const answer = readArAnswer(message.ar);
    // A progress note such as "making" is no answer, so the buttons stay as they are until an
    // address or a problem arrives.
    if (!answer) return;
    // Cleared for success and failure alike, so that either way the buttons can be pressed again.
    setMaking(false);
    if ("url" in answer) openAr(answer.url, asked, newTitle);
    else showAlert("Couldn't make the AR view", answer.problem);
  };
  return (
    <View style={styles.screen}>
      <Stack.Screen options={{ title }} />
      {failed ? (
        <View style={styles.failed}>
          <Empty icon="cube-outline" title="The 3D can't load just now." body="Check your signal and try again." />
        </View>
      ) : (
        <ServerPage
          ref={page}
          path={spaceAddress(isDark)}
          onReady={start}
          onMessage={hear}
          onFail={() => setFailed(true)}
          style={styles.screen}
        />
      )}
      <ArButtons making={making ? asked : undefined} disabled={failed} onPress={askForModel} />
    </View>
  );
}

interface ArButtonsProps {
  /**
   * The size now being made, or undefined while nothing is.
   */
  making?: ArSize;
  disabled: boolean;
  onPress: (size: ArSize) => void;
}

/**
 * The const assertion keeps the sizes, icons and kinds as literal types, so that they fit ArSize
 * and the button's props without a cast.
 */
const AR_BUTTONS = [
  { size: "miniature", label: "Miniature in AR", icon: "cube-outline", kind: "soft" },
  { size: "real", label: "Real size in AR", icon: "scan-outline", kind: "primary" },
] as const;

/**
 * One model is made at a time: while "miniature" is on its way that button is busy and "real" is
 * disabled. This matters because the screen remembers a single size, which a second press would
 * overwrite.
 */
function ArButtons({ making, disabled, onPress }: ArButtonsProps) {
  return (
    <BottomBar>
      <View style={styles.buttons}>
        {AR_BUTTONS.map(({ size, label, icon, kind }) => (
          <Button
            key={size}
            label={label}
            icon={icon}
            kind={kind}
            busy={making === size}
            disabled={disabled || (!!making && making !== size)}
            onPress={() => onPress(size)}
            style={styles.button}
          />
        ))}
      </View>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  failed: { flex: 1, justifyContent: "center" },
  buttons: { flexDirection: "row", gap: space.sm },
  button: { flex: 1, paddingHorizontal: space.sm },
});
