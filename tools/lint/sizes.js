// The lint rule `theme/sizes`: sizes follow the window, so none is noted while modules load, except to write styles.

const follow = ['createThemedStyles', 'createSharedStyles'];

const ancestorsOf = node => (node.parent ? [node.parent, ...ancestorsOf(node.parent)] : []);
const isFunction = ({type}) => /Function/.test(type);

const sizes = {
  create(context) {
    const {sourceCode} = context;

    /** Styles that follow the window, and what is only noted to write them. */
    function isForStyles(node) {
      const ancestors = ancestorsOf(node);
      if (ancestors.some(({type, callee}) => type === 'CallExpression' && follow.includes(callee.name)))
        return true;
      const noted = ancestors.find(({type}) => type === 'VariableDeclarator');
      const isShared = ancestors.some(({type}) => type === 'ExportNamedDeclaration');
      if (!noted || isShared || ancestors.some(isFunction)) return false;
      return sourceCode
        .getDeclaredVariables(noted)
        .every(({references}) => references.every(({init, identifier}) => init || isForStyles(identifier)));
    }

    return {
      CallExpression(node) {
        if (!['scaledWidth', 'wp', 'hp'].includes(node.callee.name)) return;
        if (ancestorsOf(node).some(isFunction) || isForStyles(node)) return;
        context.report({
          node,
          message:
            'It stays what it was in the first window. Write it in createThemedStyles, or read it while drawing.',
        });
      },
    };
  },
};

module.exports = {meta: {name: 'theme'}, rules: {sizes}};
