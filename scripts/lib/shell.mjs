import { spawn } from 'node:child_process';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('../../', import.meta.url));

/**
 * Runs a command and resolves with its exit code and output; with `show` it also prints the output.
 */
export function run(command, args, { show = false, env = {}, cwd = root, shell } = {}) {
  return new Promise((resolve) => {
    // Collected output should have no colour codes.
    const plain = show ? {} : { NO_COLOR: '1', FORCE_COLOR: undefined };
    const child = spawn(command, args, { cwd, shell, env: { ...process.env, ...plain, ...env } });
    let output = '';
    for (const [stream, target] of [
      [child.stdout, process.stdout],
      [child.stderr, process.stderr],
    ]) {
      stream.on('data', (chunk) => {
        output += chunk;
        if (show) target.write(chunk);
      });
    }
    child.on('error', (error) => resolve({ code: 1, output: `${output}${error.message}\n` }));
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}

export async function runOrExit(what, command, args, options) {
  const { code, output } = await run(command, args, options);
  if (code !== 0) {
    if (!options?.show) process.stderr.write(output);
    console.error(`${what} failed.`);
    process.exit(1);
  }
  return output;
}
