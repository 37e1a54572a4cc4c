import { expect, test, vi } from 'vitest'
import { settings } from '../../scripts/buildPlugins'

const read = settings.config as (config: object, env: { command: string, mode: string }) => void

test.each([
  ['VITE_HOST', 'api.example.com', false],
  ['VITE_HOST', 'https://api.example.com/', false],
  ['VITE_HOST', 'https://api.example.com', true],
  ['VITE_HOST', 'http://10.0.0.2:8080/app', true],
  ['VITE_IMAGE_HOST', 'https://img.example.com', false],
  ['VITE_IMAGE_HOST', 'https://img.example.com/', true],
])('%s=%s is right: %s', (name, value, isRight) => {
  vi.stubEnv('UNI_PLATFORM', 'h5')
  vi.stubEnv(name, value)
  const build = () => read({}, { command: 'build', mode: 'production' })
  if (isRight) expect(build).not.toThrow()
  else expect(build).toThrow(name)
  vi.unstubAllEnvs()
})

test('a phone app without a server isn\'t built', () => {
  vi.stubEnv('UNI_PLATFORM', 'app')
  vi.stubEnv('VITE_HOST', '')
  expect(() => read({}, { command: 'build', mode: 'production' })).toThrow('VITE_HOST')
  expect(() => read({}, { command: 'build', mode: 'test' })).not.toThrow()
  vi.unstubAllEnvs()
})
