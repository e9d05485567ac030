import { useNavigation } from "expo-router";
import { useRef, useState } from "react";
import { ScrollView, useWindowDimensions } from "react-native";
import { openLineInstead } from "@/app-frame/opening/open-line";
import { openInstead } from "@/app-frame/opening/open-screen";
import { canScanCodes } from "@/platform/code-camera";
import { haptic } from "@/platform/haptics";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import { Field } from "@/screen-kit/field";
import { space } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { CameraBox } from "./camera-box";
import { answerScan, type ScanAnswer } from "./scanned-code";

/** The camera sees a code many times a second; after this long the same one is tried again. */
const AGAIN_AFTER = 3_000;
const WIDEST = 420;

interface Notice {
  tone: "danger" | "warning";
  title: string;
  body: string;
}

const NO_ANSWER: Notice = {
  tone: "danger",
  title: "Couldn't look that up",
  body: "Check the phone has signal, then scan it again.",
};

/** Opens a job or a line from the code on its printed sheet. */
export function ScanJob() {
  const { width } = useWindowDimensions();
  const navigation = useNavigation();
  const [typed, type] = useState("");
  /** What was typed and led nowhere. */
  const [failed, setFailed] = useState<string>();
  const [hadFocus, setHadFocus] = useState(false);
  const [notice, setNotice] = useState<Notice>();
  const [looking, setLooking] = useState(false);
  // Two reads come before the next drawing, so the state alone would let both through.
  const isLooking = useRef(false);
  const lastRead = useRef({ text: "", at: 0 });

  async function go(text: string, isTyped: boolean): Promise<void> {
    if (isLooking.current || !text.trim()) return;
    isLooking.current = true;
    setLooking(true);
    setNotice(undefined);
    const answer = await answerScan(text, isTyped).catch(() => undefined);
    isLooking.current = false;
    setLooking(false);
    // Whoever has gone elsewhere meanwhile stays there.
    if (!navigation.isFocused()) return;
    const found = answer && openFound(answer);
    if (!found) setNotice(answer ? noticeOf(answer) : NO_ANSWER);
    if (!found && isTyped) setFailed(text);
    if (answer) haptic(found ? "success" : "warning");
  }

  function scanned(text: string): void {
    const { text: last, at } = lastRead.current;
    if (text === last && Date.now() - at < AGAIN_AFTER) return;
    lastRead.current = { text, at: Date.now() };
    go(text, false);
  }

  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={parts.page}>
      {canScanCodes ? (
        <CameraBox side={Math.min(width - 2 * space.lg, WIDEST)} looking={looking} onScanned={scanned} />
      ) : (
        <Callout icon="arrow-up-circle-outline" title="Update Zovri to scan with the camera">
          This version of the app can't use the camera for codes yet. Type the job number below in the meantime.
        </Callout>
      )}
      {notice && (
        <Callout
          tone={notice.tone}
          icon={notice.tone === "danger" ? "cloud-offline-outline" : "alert-circle-outline"}
          title={notice.title}
        >
          {notice.body}
        </Callout>
      )}
      <Field
        label="Or type the job number"
        hint="A barcode scanner paired with this phone types here too."
        placeholder="1040, or JP1040"
        // A paired scanner types at once. The keyboard comes up only for a finger.
        autoFocus
        showSoftInputOnFocus={hadFocus}
        onFocus={() => setHadFocus(true)}
        goesOn
        value={typed}
        onChangeText={(text) => {
          type(text);
          setFailed(undefined);
        }}
        // The next scan takes the place of one that failed. Once that is selected, the user moves the caret.
        selection={typed === failed ? { start: 0, end: typed.length } : undefined}
        onSelectionChange={() => setFailed(undefined)}
        autoCapitalize="characters"
        autoCorrect={false}
        returnKeyType="go"
        submitBehavior="submit"
        onSubmitEditing={() => go(typed, true)}
      />
      <Button
        label="Open the job"
        icon="folder-open-outline"
        kind="soft"
        busy={looking}
        disabled={!typed.trim()}
        onPress={() => go(typed, true)}
      />
    </ScrollView>
  );
}

/** Puts what was found in place of the scanner, so that going back leads to where the scan began. */
function openFound(answer: ScanAnswer): boolean {
  if ("job" in answer) openInstead("/jobs/[id]", { id: answer.job });
  else if ("line" in answer) openLineInstead({ id: answer.line });
  return "job" in answer || "line" in answer;
}

function noticeOf(answer: ScanAnswer): Notice | undefined {
  const tone = "warning";
  if ("noJob" in answer)
    return {
      tone,
      title: answer.noJob ? `No job ${answer.noJob} in Zovri` : "That job isn't one you can open",
      body: "Check the sheet is one of yours, or type the number below.",
    };
  if ("notOurs" in answer)
    return {
      tone,
      title: "That isn't a code from a Zovri job sheet",
      body: `The camera read ${answer.notOurs}. Point it at the code in the job sheet's top corner.`,
    };
  return undefined;
}
