/** Compiles `import()` to `require`, since Jest runs CommonJS. Babel does so only for files with this flag. */
const importByRequire = {
  pre(file) {
    file.set('@babel/plugin-proposal-dynamic-import', true)
  },
}

module.exports = api => {
  const isTest = api.env('test')
  return {presets: ['babel-preset-expo'], plugins: isTest ? [() => importByRequire] : []}
}
