import { writeFileSync } from "node:fs";

/** @param {any} what A test, a suite or a file. */
const heading = ({ project, module, relativeModuleId = module.relativeModuleId, fullName }) =>
  `\n✗ ${[project.name, relativeModuleId, fullName].filter(Boolean).join(" > ")}`;

/**
 * Shows each failure in full as soon as it happens, for which Vitest's own reporters wait until the end, and how many
 * files are done. `--outputFile` gets the number of tests.
 * @implements {import("vitest/node").Reporter}
 */
export default class {
  files = 0;
  filesDone = 0;
  uncaught = 0;
  counts = { passed: 0, failed: 0, skipped: 0, pending: 0 };
  /** What each test has written. */
  written = new Map();

  /** @param {import("vitest/node").Vitest} vitest */
  onInit({ logger, state, config }) {
    this.logger = logger;
    this.state = state;
    this.report = config.outputFile;
  }

  /** @param {readonly unknown[]} files */
  onTestRunStart(files) {
    this.files = files.length;
    this.tellHowFar();
  }

  /** @param {import("vitest").UserConsoleLog} log */
  onUserConsoleLog({ taskId, content }) {
    this.written.set(taskId, (this.written.get(taskId) ?? "") + content);
  }

  /** @param {import("vitest/node").TestCase} test */
  onTestCaseResult(test) {
    const { state, errors } = test.result();
    this.counts[state]++;
    this.show(test, errors);
  }

  /** @param {import("vitest/node").TestSuite} suite */
  onTestSuiteResult(suite) {
    this.show(suite, suite.errors());
  }

  /** @param {import("vitest/node").TestModule} file */
  onTestModuleEnd(file) {
    this.show(file, file.errors());
    this.showUncaught();
    this.filesDone++;
    this.tellHowFar();
  }

  /** @param {readonly import("vitest/node").TestModule[]} files */
  onTestRunEnd(files) {
    for (const file of files) {
      if (file.state() === "pending") this.logger.error(`${heading(file)} broke off.`);
    }
    this.showUncaught();
    writeFileSync(this.report, JSON.stringify(this.counts));
  }

  tellHowFar() {
    this.logger.log(`[${this.filesDone}/${this.files} files]`);
  }

  /** Errors that belong to no test, such as an unhandled rejection. */
  showUncaught() {
    const errors = this.state.getUnhandledErrors().slice(this.uncaught);
    if (errors.length > 0) this.logger.printUnhandledErrors(errors);
    this.uncaught += errors.length;
  }

  /**
   * @param {any} what
   * @param {readonly unknown[]} [errors]
   */
  show(what, errors = []) {
    if (errors.length === 0) return;
    this.logger.error(`${heading(what)}\n${this.written.get(what.id) ?? ""}`);
    for (const error of errors) this.logger.printError(error, { project: what.project });
  }
}
