import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));

/** A tool is started by its own script: what npm puts on the path is no program on Windows. */
const scripts: Record<string, string> = {
  biome: '@biomejs/biome/bin/biome',
  expo: 'expo/bin/cli',
  jest: 'jest/bin/jest.js',
  playwright: '@playwright/test/cli.js',
  tsc: 'typescript/bin/tsc',
};

type Options = { cwd?: string; env?: Record<string, string>; quiet?: boolean };

/**
 * Runs one of the project's own tools. Quiet output is shown only when the tool fails. Any other tool that fails
 * has said why, and ends the script.
 */
export function run(command: string, args: string[], options: Options = {}): Promise<string> {
  return new Promise((resolve, reject) => {
    const script = scripts[command];
    const tool = script ? [join(root, 'node_modules', script)] : [];
    const child = spawn(process.execPath, [...tool, ...args], {
      cwd: options.cwd ?? root,
      env: { ...process.env, ...options.env },
      stdio: options.quiet ? ['ignore', 'pipe', 'pipe'] : 'inherit',
    });
    let output = '';
    child.stdout?.on('data', (chunk) => {
      output += chunk;
    });
    child.stderr?.on('data', (chunk) => {
      output += chunk;
    });
    child.on('error', reject);
    child.on('close', (code) => {
      if (code === 0) resolve(output);
      else if (!options.quiet) process.exit(code ?? 1);
      else reject(new Error(`${command} ${args.join(' ')} ended with ${code}\n${output}`));
    });
  });
}
