/** Changes a file of the native project. Another template than expected ends the build, since the change would be lost. */
module.exports = ({ modResults: file }, from, to) => {
  if (!file.contents.includes(from)) throw new Error(`The template of the native project has no ${from}.`);
  file.contents = file.contents.replace(from, to);
};
