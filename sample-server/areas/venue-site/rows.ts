import type { Certificate, CertificateFile } from "../../../src/records/certificates";
import type { Vehicle } from "../../../src/records/vehicles";
import type { Row } from "../../engine/table";

export interface StoredVehicle extends Row, Omit<Vehicle, "_id" | "drivers"> {
  drivers?: string[];
  /** It is off the list, and stands only for the jobs that used it. */
  isGone?: boolean;
}

/** The vehicle that goes to a job, under the job's id. */
export interface JobVehicle extends Row {
  vehicleId: string;
}

export interface StoredCertificate extends Row, Pick<Certificate, "kind" | "number" | "note" | "doneOn" | "expiresOn"> {
  userId: string;
  venueId?: string;
  name?: string;
}

export interface StoredCertificateFile extends Row, Omit<CertificateFile, "_id"> {
  certificateId: string;
  userId: string;
}
