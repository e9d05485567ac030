/*
 * Shows a calendar or a clock in a dialog of the page and turns the way it was closed into a day,
 * a time or null. Both build their content from plain elements and hand it to `ask`, where a form
 * closes the dialog with the value of the tapped answer button. The calendar is drawn anew around
 * one focused day at each move, and each day's button carries that day as its answer. The clock's
 * button says only that the user agreed; the time is then read from the selects.
 */
import { addDays } from "date-fns/addDays";
import { addMonths } from "date-fns/addMonths";
import { eachDayOfInterval } from "date-fns/eachDayOfInterval";
import { endOfMonth } from "date-fns/endOfMonth";
import { format } from "date-fns/format";
import { getISODay } from "date-fns/getISODay";
import { parse } from "date-fns/parse";
import { startOfMonth } from "date-fns/startOfMonth";
import { anyMomentAt, type ClockTime, clockOf, type Day, dayOf, isDay, momentAt } from "@/records/time";
import { lieOverApp } from "./over-the-app";
import { buttonRow, element, showSystemDialog } from "./system-dialog.web";

/**
 * Seven rows of 44px make the 308px: the letters and up to six weeks. The dialog so keeps its
 * height from month to month.
 */
const CALENDAR_STYLE = `
dialog { width: min(352px, 100vw - 24px); padding: 16px; }
header { display: flex; align-items: center; }
h2 { flex: 1; margin: 0; font-size: 17px; text-align: center; }
header button { width: 36px; padding: 0; font-size: 24px; font-weight: 400; }
.days { display: grid; grid-template-columns: repeat(7, 1fr); grid-auto-rows: 44px; height: 308px; text-align: center; }
.days span { align-self: end; padding-bottom: 6px; font-size: 13px; color: light-dark(#5d6270, #a2a8b5); }
.days button { padding: 0; border-radius: 22px; font-weight: 400; color: inherit; }
.days button:disabled { opacity: 0.35; cursor: default; background: none; }
.days button[aria-current] { font-weight: 700; box-shadow: inset 0 0 0 1.5px light-dark(#2b63c6, #8db2f7); }
.days button[aria-pressed=true] { background: light-dark(#2b63c6, #8db2f7); color: light-dark(#fff, #10131a); }
.buttons { margin: 4px 0 0; }`;

const CLOCK_STYLE = `
.time { display: flex; justify-content: center; gap: 8px; font-size: 34px; line-height: 72px; }
select {
  appearance: none; width: 76px; height: 72px; padding: 0; border: 0;
  border-radius: 12px; text-align-last: center; font: inherit; color: inherit; background: light-dark(#edf0f4, #363944);
}
select:focus-visible { outline: 2px solid light-dark(#2b63c6, #8db2f7); }
option { font-size: 16px; }`;

/** The preview's calendar: a month at a time, and one tap picks the day. */
export async function pickDay(day: Day, latest?: Day): Promise<Day | null> {
  const title = element("h2", "");
  const days = element("div", "");
  days.className = "days";
  let shown = momentAt(day, "12:00");

  const show = (date: Date) => {
    // A step past the last day allowed lands on that day: with 10 March as the latest, a month on
    // from 20 February shows 10 March, not the 20th.
    shown = latest && dayOf(date) > latest ? momentAt(latest, "12:00") : date;
    title.textContent = format(shown, "MMMM yyyy");
    days.replaceChildren(...[..."MTWTFSS"].map((letter) => element("span", letter)), ...monthOf(shown, day, latest));
  };
  days.onkeydown = (event) => {
    const step = STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    show(step(shown));
    // Drawing anew has thrown away the button that had the focus, so the next key would go astray
    // without this.
    days.querySelector<HTMLElement>("[tabindex='0']")?.focus();
  };
  const turn = (sign: string, label: string, months: number) => {
    const button = plainButton(sign, () => show(addMonths(shown, months)));
    button.ariaLabel = label;
    return button;
  };

  show(shown);
  const header = element(
    "header",
    "",
    turn("«", "A year earlier", -12),
    turn("‹", "A month earlier", -1),
    title,
    turn("›", "A month later", 1),
    turn("»", "A year later", 12),
  );
  const picked = await ask("Pick a day", CALENDAR_STYLE, [header, days], answerButton("Today", dayOf(new Date())));
  return isDay(picked) ? picked : null;
}

/** How far each key moves the focus. */
const STEPS: Record<string, (from: Date) => Date> = {
  ArrowLeft: (from) => addDays(from, -1),
  ArrowRight: (from) => addDays(from, 1),
  ArrowUp: (from) => addDays(from, -7),
  ArrowDown: (from) => addDays(from, 7),
  // A day that the other month lacks becomes its last: from 31 March this goes to the end of
  // February.
  PageUp: (from) => addMonths(from, -1),
  PageDown: (from) => addMonths(from, 1),
};

/** A button for each day of the month around `shown`, which takes the focus. */
function monthOf(shown: Date, current: Day, latest?: Day): HTMLElement[] {
  const first = startOfMonth(shown);
  const buttons = eachDayOfInterval({ start: first, end: endOfMonth(shown) }).map((date) => {
    const day = dayOf(date);
    const button = answerButton(format(date, "d"), day);
    button.ariaLabel = format(date, "EEEE d MMMM yyyy");
    button.ariaPressed = String(day === current);
    button.disabled = latest !== undefined && day > latest;
    // Only one day can be reached with Tab; the arrow keys go on from there.
    button.tabIndex = day === dayOf(shown) ? 0 : -1;
    button.autofocus = button.tabIndex === 0;
    if (day === dayOf(new Date())) button.ariaCurrent = "date";
    return button;
  });
  // Weeks start on Monday, which is 1. A month that begins on a Thursday starts in column 4, and
  // the other days flow on from it.
  buttons[0]?.style.setProperty("grid-column-start", String(getISODay(first)));
  return buttons;
}

/** The preview's clock, with twelve hours. */
export async function pickTime(time: ClockTime): Promise<ClockTime | null> {
  const moment = anyMomentAt(time);
  // Each format must give exactly the text of an option: 14:30 selects "2", "30" and "pm", and
  // five past midnight "12", "05" and "am".
  const hour = choice("Hour", range(1, 12).map(String), format(moment, "h"));
  const minute = choice("Minute", range(0, 59).map(twoDigits), format(moment, "mm"));
  const half = choice("am or pm", ["am", "pm"], format(moment, "aaa"));
  const face = element("div", "", hour, element("span", ":"), minute, half);
  face.className = "time";

  const answer = await ask("Pick a time", CLOCK_STYLE, [element("h2", "Pick a time"), face], answerButton("OK", "ok"));
  if (!answer) return null;
  // `moment` lends the date that the text lacks, so the time is read on the same day that it was
  // shown on. "12:05 am" becomes 00:05.
  return clockOf(parse(`${hour.value}:${minute.value} ${half.value}`, "h:mm aaa", moment));
}

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, n) => from + n);

const twoDigits = (number: number) => String(number).padStart(2, "0");

function choice(label: string, options: string[], value: string): HTMLSelectElement {
  const made = element("select", "", ...options.map((option) => element("option", option)));
  made.ariaLabel = label;
  // Set once the options are inside, since a select takes only a value that one of them has.
  made.value = value;
  return made;
}

/** Shows a form and gives the value of the answer button that was tapped, or "" when it was closed without one. */
function ask(label: string, style: string, content: HTMLElement[], mainAnswer: HTMLElement): Promise<string> {
  const form = element(
    "form",
    "",
    ...content,
    buttonRow(
      plainButton("Cancel", () => dialog.close()),
      mainAnswer,
    ),
  );
  // With this method a submit button closes the dialog and leaves its own value as `returnValue`.
  form.method = "dialog";
  const dialog = element("dialog", "", form);
  dialog.ariaLabel = label;
  dialog.closedBy = "any";
  return new Promise((answer) => {
    const end = lieOverApp(() => dialog.close());
    // Cancel, an answer, a click outside and a close from `lieOverApp` all come through here, so
    // the promise is settled whichever way the dialog goes.
    dialog.onclose = () => {
      end();
      answer(dialog.returnValue);
    };
    showSystemDialog(dialog, style);
  });
}

function answerButton(text: string, value: string): HTMLButtonElement {
  const button = element("button", text);
  button.value = value;
  return button;
}

function plainButton(text: string, onClick: () => void): HTMLButtonElement {
  const button = element("button", text);
  // A button in a form submits it by default, so turning the month would close the dialog.
  button.type = "button";
  button.onclick = onClick;
  return button;
}
