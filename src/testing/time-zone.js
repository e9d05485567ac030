/** Days and clock times are those of the sample business, wherever the tests run. */
module.exports = () => {
  process.env.TZ = "Australia/Sydney";
};
