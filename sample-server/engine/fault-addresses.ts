import { type Addresses, anyone } from "./addresses";

/** Sets what goes wrong while the server runs: `curl -d '{"fail": 503, "every": 5}' localhost:8081/sample/faults`. */
export const faultAddresses: Addresses = {
  "GET /sample/faults": anyone((server) => Response.json(server.faults.settings)),
  "POST /sample/faults": anyone(async (server, request) => {
    server.faults.set(await request.json());
    return Response.json(server.faults.settings);
  }),
};
