import { didItLand } from "@/app-frame/did-it-land";
import { save } from "@/app-frame/save";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import type { Vehicle } from "@/records/vehicles";
import { isSameValue } from "@/screen-kit/same-value";
import type { RecordForm } from "@/screen-kit/use-record-form";
import { toSend, type VehicleValues, valuesOf } from "./vehicle-values";

/**
 * Saves the form of a vehicle, or of a new one. What others have changed on it meanwhile stays. False when the user backs out.
 */
export function useSaveVehicle(form: RecordForm<VehicleValues>, id?: string) {
  const read = () => readNow("venueSite:vehicles");
  const additions = useAddOnce<Vehicle, VehicleValues>({ read, idOf: ({ _id }) => _id, isFrom: isAs });

  async function change(vehicleId: string): Promise<boolean> {
    const find = async () => (await read()).find(({ _id }) => _id === vehicleId);
    const now = await find();
    if (!now) throw new Error("That vehicle isn't on the list any more.");
    if (!(await form.mayReplace(valuesOf(now), ["notes"]))) return false;
    const values = form.toSave(valuesOf(now));
    const isSaved = async () => isAs(await find(), values);
    await save("venueSite:saveVehicle", { vehicleId, ...toSend(values) }).catch(didItLand(isSaved));
    return true;
  }

  return async (): Promise<boolean> => {
    if (!form.values.name.trim()) throw new Error('Give it a name, like "Hiace" or "the big truck".');
    if (id) return change(id);
    const values = form.toSave();
    const added = await additions.add(values, () => save("venueSite:saveVehicle", toSend(values)));
    return !added.entry || isSameValue(added.sent, values) || change(added.entry._id);
  };
}

/** Whether a vehicle is what the form would make of it. */
const isAs = (vehicle: Vehicle | undefined, values: VehicleValues): boolean =>
  !!vehicle && isSameValue(toSend(valuesOf(vehicle)), toSend(values));
