import { createContext, type PropsWithChildren, use, useEffect, useEffectEvent, useRef, useState } from "react";
import { FlatList, StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { onSessionChange } from "@/app-frame/session";
import { hideKeyboardOnDrag } from "@/platform/keyboard-on-drag";
import { BottomSheet } from "./bottom-sheet";
import { type ChooserOption, type ChooserRequest, chooserRows, fromTyped, hasSearchBox } from "./chooser-rows";
import { Dot } from "./dot";
import { Icon } from "./icon";
import { Problem } from "./screen-states";
import { SearchBox } from "./search-box";
import { TapBox } from "./tap-box";
import { font, space, useTheme } from "./theme";

export { type ChooserOption, type ChooserRequest, fromTyped, typedKey } from "./chooser-rows";

/** Asks the user to pick; answers with the option's key, or with null when the user backs out. */
type Chooser = (request: ChooserRequest) => Promise<string | null>;

const ChooserContext = createContext<Chooser>(async () => null);

export const useChooser = () => use(ChooserContext);

interface OpenRequest {
  id: number;
  request: ChooserRequest;
  answer: (key: string | null) => void;
}

/** Holds the app's one chooser, over everything that it surrounds. */
export function ChooserProvider({ children }: PropsWithChildren) {
  const [open, setOpen] = useState<OpenRequest | null>(null);
  const latest = useRef<OpenRequest>(undefined);

  // It lies over every screen, the sign-in screen included, so it goes with the sign-in.
  useEffect(
    () =>
      onSessionChange((signedIn) => {
        if (!signedIn) latest.current?.answer(null);
      }),
    [],
  );

  const choose: Chooser = (request) =>
    new Promise((resolve) => {
      const asked: OpenRequest = {
        id: (latest.current?.id ?? 0) + 1,
        request,
        answer: (key) => {
          resolve(key);
          setOpen((current) => (current === asked ? null : current));
        },
      };
      // Whoever asked before and still waits gets nothing.
      latest.current?.answer(null);
      latest.current = asked;
      setOpen(asked);
    });

  return (
    <ChooserContext value={choose}>
      {children}
      {open && <ChooserSheet {...open} />}
    </ChooserContext>
  );
}

function ChooserSheet({ id, request, answer }: OpenRequest) {
  const { card } = useTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <BottomSheet
      avoidKeyboard
      onClose={() => answer(null)}
      style={[
        hasSearchBox(request) ? styles.tall : styles.fitting,
        { backgroundColor: card, paddingBottom: bottom + space.sm },
      ]}
    >
      <Choices key={id} request={request} answer={answer} />
    </BottomSheet>
  );
}

function Choices({ request, answer }: Omit<OpenRequest, "id">) {
  const { title, placeholder, empty = "Nothing to pick from yet.", focus, reading } = request;
  const { muted } = useTheme();
  const list = useRef<FlatList>(null);
  const [text, setText] = useState("");
  const words = text.trim();
  const { read, error, readAgain } = useReading(reading);
  const options = read ? [...request.options, ...read] : request.options;
  const isReading = reading && !read;
  const rows = chooserRows({ ...request, options }, words);
  const [first] = rows;

  const changeText = (next: string) => {
    setText(next);
    list.current?.scrollToOffset({ offset: 0, animated: false });
  };
  return (
    <>
      <Text accessibilityRole="header" style={[font.subhead, styles.title, { color: muted }]}>
        {title}
      </Text>
      {hasSearchBox({ ...request, options }) && (
        <SearchBox
          onCard
          value={text}
          onChangeText={changeText}
          placeholder={placeholder ?? "Search"}
          accessibilityLabel={placeholder ?? `Search ${title}`}
          autoCapitalize="none"
          autoFocus={focus}
          returnKeyType="done"
          onSubmitEditing={() => words && first && answer(first.key)}
        />
      )}
      <FlatList
        ref={list}
        data={rows}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => <Choice option={item} onPress={() => answer(item.key)} />}
        initialNumToRender={14}
        keyboardShouldPersistTaps="handled"
        {...hideKeyboardOnDrag}
        ListEmptyComponent={
          isReading ? null : (
            <Text style={[styles.empty, { color: muted }]}>{words ? `Nothing matches “${words}”.` : empty}</Text>
          )
        }
        ListFooterComponent={
          error ? (
            <Problem error={error} retry={readAgain} />
          ) : isReading ? (
            <Text style={[styles.empty, { color: muted }]}>{reading.words}</Text>
          ) : null
        }
        style={styles.list}
      />
    </>
  );
}

/** The options that have to be read, or why they couldn't be. */
function useReading(reading: ChooserRequest["reading"]) {
  const [{ read, error }, setOutcome] = useState<{ read?: ChooserOption[]; error?: Error }>({});
  const readAgain = async () =>
    reading?.options().then(
      (options) => setOutcome({ read: options }),
      (failure: Error) => setOutcome({ error: failure }),
    );
  const readFirst = useEffectEvent(readAgain);
  useEffect(() => void readFirst(), []);
  return { read, error, readAgain };
}

function Choice({ option, onPress }: { option: ChooserOption; onPress: () => void }) {
  const { key, label, subtitle, color, current = false, destructive } = option;
  const { border, danger, muted, primary, text } = useTheme();
  const isTyped = fromTyped(key) !== null;
  return (
    <TapBox
      accessibilityLabel={subtitle ? `${label}, ${subtitle}` : label}
      aria-selected={current}
      onPress={onPress}
      style={[styles.row, { borderColor: border }]}
    >
      {color && <Dot color={color} />}
      {isTyped && <Icon name="add-circle-outline" size={20} color={primary} />}
      <View style={styles.words}>
        <Text style={[font.headline, styles.label, { color: destructive ? danger : isTyped ? primary : text }]}>
          {label}
        </Text>
        {!!subtitle && <Text style={[font.footnote, { color: muted }]}>{subtitle}</Text>}
      </View>
      {current && <Icon name="checkmark" size={20} color={primary} />}
    </TapBox>
  );
}

const styles = StyleSheet.create({
  tall: { height: "88%" },
  fitting: { maxHeight: "70%" },
  title: { fontWeight: "600", textAlign: "center", paddingHorizontal: space.lg, paddingBottom: space.md },
  list: { flexGrow: 0, flexShrink: 1, marginTop: space.sm },
  empty: { fontSize: 15, textAlign: "center", padding: space.xl },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.md,
    minHeight: 54,
    paddingHorizontal: space.lg,
    paddingVertical: space.md,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1, gap: 1 },
  label: { fontWeight: "400" },
});
