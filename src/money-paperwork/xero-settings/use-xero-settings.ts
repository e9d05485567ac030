import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { XeroChoices, XeroStatus } from "@/records/xero";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { usePick } from "@/screen-kit/choosing/use-pick";
import { confirm } from "@/screen-kit/dialogs";
import { holds } from "@/screen-kit/saving/save-values";
import { useAction, useActions } from "@/screen-kit/use-action";
import type { ArgsOf } from "@/server-calls/all-calls";
import { CODE_ROWS, type CodeSetting, codeOptions, INVOICES_IN, invoicesIn } from "./xero-words";

const saveSetting = (setting: ArgsOf<"xero:saveSettings">) =>
  save("xero:saveSettings", setting).catch(
    didItLand("xero:status", {}, ({ settings }) => settings && holds(settings, setting)),
  );

/** Changes how the business's records go to Xero, one setting at a time. */
export function useXeroSettings({ settings = {} }: XeroStatus, choices?: XeroChoices) {
  const choose = useChooser();
  const { run, busy } = useActions();
  const change = (setting: ArgsOf<"xero:saveSettings">) => run(() => saveSetting(setting));
  const turning = useAction(change);
  const pick = usePick();
  const pickCode = (setting: CodeSetting) => {
    const { title, from } = CODE_ROWS[setting];
    const options = codeOptions(setting, settings[setting], choices?.[from] ?? []);
    return pick({ title, options }, (code) => change({ [setting]: code }));
  };
  const moving = useAction(async () => {
    const current = invoicesIn(settings.invoicesIn).key;
    const wanted = await choose({
      title: "Invoices are made and numbered",
      options: INVOICES_IN.map(({ key, title, detail }) => ({
        key,
        label: title,
        subtitle: detail,
        current: key === current,
      })),
    });
    if (wanted === null) return;
    const isSure =
      wanted !== "xero" ||
      current === "xero" ||
      (await confirm(
        "Make invoices in Xero?",
        "From now on Xero numbers your invoices. Invoices made in Xero come into Zovri on the job they bill, and they're changed in Xero, not here. Nothing in Xero is changed.",
        "Make them in Xero",
        false,
      ));
    if (isSure) await change({ invoicesIn: wanted });
  });
  return {
    /** Any of them is being saved. */
    busy,
    set: turning.run,
    pick: pickCode,
    pickInvoicesIn: moving.run,
  };
}
