const { createServer } = require("node:net");

/** Goes on once the port is known to be free. Where it is taken, `command` ends and says how to choose another one. */
function whenFree(port, command, goOn) {
  const place = createServer();
  place.on("error", ({ code, message }) => {
    const isTaken = code === "EADDRINUSE";
    console.error(isTaken ? `Port ${port} is taken. Choose another: PORT=${port + 1} ${command}` : message);
    process.exit(1);
  });
  place.listen(port, () => place.close(goOn));
}

module.exports = { whenFree };
