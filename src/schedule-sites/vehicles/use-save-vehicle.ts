import { readNow, upToDate, useRpc } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import type { RecordForm } from "@/screen-kit/saving/use-record-form";
import { useSaveRecord } from "@/screen-kit/saving/use-save-record";
import { toSend, type VehicleValues, valuesOf } from "./vehicle-values";

/** Saves the form of a vehicle, or of a new one. */
export function useSaveVehicle(form: RecordForm<VehicleValues>, id?: string) {
  const vehicles = useRpc("venueSite:vehicles");
  const saveVehicle = useSaveRecord(form, {
    id,
    shown: upToDate(vehicles),
    read: () => readNow("venueSite:vehicles"),
    valuesOf,
    toSend,
    save: (vehicle, vehicleId) => save("venueSite:saveVehicle", { ...vehicle, vehicleId }),
    sharedTexts: ["notes"],
  });
  return () => {
    if (!form.values.name.trim()) throw new Error('Give it a name, like "Hiace" or "the big truck".');
    return saveVehicle();
  };
}
