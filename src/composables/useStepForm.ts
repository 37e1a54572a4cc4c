import type { Ref } from 'vue'
import { computed, ref } from 'vue'
import { isFine } from '@/common/checks'
import { useSubmit } from './useSubmit'

type Name<Fields> = Extract<keyof Fields, string>

/** One row of a form that is told as a table. */
export interface FormField<Fields> {
  name: Name<Fields>
  label: string
  /** 'text' unless told otherwise. */
  kind?: 'text' | 'number' | 'area' | 'date' | 'choice' | 'list' | 'region' | 'picture'
  placeholder?: string
  maxlength?: number
  /** Behind the input: "元". */
  unit?: string
  /** For a choice that stands open, and for a list in a sheet. */
  options?: () => readonly { name: string, value: string | number, hint?: string }[]
  /** A date that may be without an end: then it is -1. */
  endless?: boolean
  /** How many levels a region has, and the fields that take their codes. */
  codes?: Name<Fields>[]
  levels?: 2 | 3
  /** Only asked for then. */
  when?: () => boolean
  /** The toast when it is empty; without it the field may be. */
  missing?: string
  /** What else may be wrong with it. */
  check?: () => string | false
  /** Its place among the checks, where that is another than on the screen. */
  rank?: number
  /** After a choice, or a picture's upload. */
  then?: (value: string) => unknown
}

export interface FormStep<Fields> {
  name: string
  parts: { title?: string, note?: string, when?: () => boolean, fields: FormField<Fields>[] }[]
  /** Sends what is due after this step; the form goes on when it answers true. */
  save?: () => Promise<boolean>
}

export interface StepForm<Fields> {
  record: Fields
  steps: FormStep<Fields>[]
  readonly at: number
  readonly isFixed: boolean
  write: (fields: object) => void
  go: (step: number) => void
  next: () => Promise<unknown>
}

export const isEmpty = (value: unknown) => value === '' || value === undefined || value === null

/** A form of several steps. `<StepForm :form="form" />` draws it; the page tells its rows and how it is sent. */
export function useStepForm<Fields extends object>(record: Fields, steps: FormStep<Fields>[], isFixed: Ref<boolean> = ref(false)): StepForm<Fields> {
  const at = ref(0)
  const isAsked = ({ when }: { when?: () => boolean }) => !when || when()
  const asked = computed(() => steps[at.value].parts.filter(isAsked).flatMap(({ fields }) => fields).filter(isAsked))

  function go(step: number) {
    at.value = Math.min(Math.max(step, 0), steps.length - 1)
    uni.pageScrollTo({ scrollTop: 0, duration: 300 })
  }

  const { submit: next } = useSubmit(async () => {
    const from = at.value
    if (!isFixed.value) {
      const ranked = [...asked.value].sort((one, other) => (one.rank ?? 0) - (other.rank ?? 0))
      if (!isFine(...ranked.flatMap(({ name, missing = '', check }) => [isEmpty(record[name]) && missing, check?.() ?? false]))) return
      const { save } = steps[from]
      if (save && !await save()) return
    }
    if (from < steps.length - 1) go(from + 1)
  })

  const write = (fields: object) => void Object.assign(record, fields)

  return { record, steps, write, get at() { return at.value }, get isFixed() { return isFixed.value }, go, next }
}
