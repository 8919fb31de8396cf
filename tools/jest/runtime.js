const {Script} = require('node:vm');
const Runtime = require('jest-runtime').default;

const translations = new Map();
const scripts = new Map();

/** Each file of tests needs the same thousands of modules, which a process reads and compiles once for all of them. */
module.exports = class extends Runtime {
  transformFile(file, options) {
    // While Jest watches, modules change.
    if (options?.isInternalModule || this._globalConfig.watch || this._globalConfig.watchAll) {
      return super.transformFile(file, options);
    }
    const known = translations.get(file);
    if (!known) {
      super.transformFile(file, options);
      translations.set(file, this._fileTransforms.get(file));
      return this._fileTransforms.get(file).code;
    }
    this._fileTransforms.set(file, known);
    if (known.sourceMapPath) this._sourceMapRegistry.set(file, known.sourceMapPath);
    return known.code;
  }

  createScriptFromCode(code, file) {
    const known = scripts.get(file);
    if (known?.code === code) return known.script;
    const script = new Script(this.wrapCodeInModuleWrapper(code), {
      columnOffset: this._fileTransforms.get(file)?.wrapperLength,
      filename: file,
    });
    scripts.set(file, {code, script});
    return script;
  }

  /** It has half a hundred functions, and hardly a module but tests calls any. */
  _createJestObjectFor(file) {
    const isCalled = this._fileTransforms.get(file)?.code.includes('jest') ?? true;
    return isCalled ? super._createJestObjectFor(file) : undefined;
  }
};
