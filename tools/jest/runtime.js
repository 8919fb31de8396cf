const {Script} = require('node:vm');
const Runtime = require('jest-runtime').default;

const transformedModules = new Map();
const compiledModules = new Map();

/** Transforms and compiles each module once per worker process. By default, Jest does this again for each test file. */
module.exports = class extends Runtime {
  transformFile(file, options) {
    // Don't cache modules in watch mode. They can change while the process runs.
    const isWatching = this._globalConfig.watch || this._globalConfig.watchAll;
    if (options?.isInternalModule || isWatching) return super.transformFile(file, options);

    const cachedModule = transformedModules.get(file);
    if (!cachedModule) {
      super.transformFile(file, options);
      const transformedModule = this._fileTransforms.get(file);
      transformedModules.set(file, transformedModule);
      return transformedModule.code;
    }
    this._fileTransforms.set(file, cachedModule);
    if (cachedModule.sourceMapPath) this._sourceMapRegistry.set(file, cachedModule.sourceMapPath);
    return cachedModule.code;
  }

  createScriptFromCode(code, file) {
    const cachedModule = compiledModules.get(file);
    if (cachedModule?.code === code) return cachedModule.script;
    const script = new Script(this.wrapCodeInModuleWrapper(code), {
      columnOffset: this._fileTransforms.get(file)?.wrapperLength,
      filename: file,
    });
    compiledModules.set(file, {code, script});
    return script;
  }

  /** Only creates the `jest` object for modules that may use it, because it has about 50 functions. */
  _createJestObjectFor(file) {
    const mayUseJest = this._fileTransforms.get(file)?.code.includes('jest') ?? true;
    return mayUseJest ? super._createJestObjectFor(file) : undefined;
  }
};
