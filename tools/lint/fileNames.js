// The lint rule `files/names`: the disk of a Mac doesn't tell upper from lower case, and `./Menu` may find `menu.ts` there.
const {readdirSync} = require('node:fs');
const {basename, dirname, join} = require('node:path');

/** Imports leave them out. */
const endings = /(\.(native|web|ios|android|d))*\.([cm]?[jt]sx?|json)$/;
const nameOf = file => file.replace(endings, '');

/** A folder is imported by its name when it has an index. */
const isModule = (folder, entry) =>
  entry.isDirectory()
    ? readdirSync(join(folder, entry.name)).some(file => nameOf(file) === 'index')
    : endings.test(entry.name);

/** What else an import of this file may find. */
function findTwin(path) {
  const folder = dirname(path);
  const name = nameOf(basename(path));
  const twin = readdirSync(folder, {withFileTypes: true}).find(entry => {
    const other = nameOf(entry.name);
    return other !== name && other.toLowerCase() === name.toLowerCase() && isModule(folder, entry);
  });
  return twin?.name ?? (name === 'index' ? findTwin(folder) : undefined);
}

const names = {
  create: context => ({
    Program(node) {
      const twin = findTwin(context.filename);
      if (twin)
        context.report({
          node,
          message: `On a Mac, its imports may find ${twin}, which differs in case only.`,
        });
    },
  }),
};

module.exports = {meta: {name: 'files'}, rules: {names}};
