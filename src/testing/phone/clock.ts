/** React asks for the time at every step. The platform's stand-in keeps a record of each call, which slows long tests. */
performance.now = Date.now;
