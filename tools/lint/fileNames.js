// The lint rule `files/names`: reports files whose names differ only in case. File names on macOS are case-insensitive,
// so an import of `./Menu` may find `menu.ts` there.
const {readdirSync} = require('node:fs');
const {basename, dirname, join} = require('node:path');

const extensionPattern = /(\.(native|web|ios|android|d))*\.([cm]?[jt]sx?|json)$/;
const removeExtension = file => file.replace(extensionPattern, '');

/** Returns whether an import can find the file, or the index file of the folder. */
function isImportable(folder, entry) {
  if (!entry.isDirectory()) return extensionPattern.test(entry.name);
  return readdirSync(join(folder, entry.name)).some(file => removeExtension(file) === 'index');
}

/** Returns the name of a file or folder that an import of `path` may find instead. */
function findConflictingName(path) {
  const folder = dirname(path);
  const name = removeExtension(basename(path));
  const conflictingEntry = readdirSync(folder, {withFileTypes: true}).find(entry => {
    const otherName = removeExtension(entry.name);
    const differsOnlyInCase = otherName !== name && otherName.toLowerCase() === name.toLowerCase();
    return differsOnlyInCase && isImportable(folder, entry);
  });
  if (conflictingEntry) return conflictingEntry.name;
  // An index file is imported by its folder's name.
  return name === 'index' ? findConflictingName(folder) : undefined;
}

const names = {
  create: context => ({
    Program(node) {
      const conflictingName = findConflictingName(context.filename);
      if (!conflictingName) return;
      context.report({
        node,
        message: `Rename this file or ${conflictingName}. On macOS, imports can't distinguish names that differ only in case.`,
      });
    },
  }),
};

module.exports = {meta: {name: 'files'}, rules: {names}};
