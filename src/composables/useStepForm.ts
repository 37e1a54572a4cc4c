import type { Ref } from 'vue'
import { computed, ref } from 'vue'
import { isFine } from '@/common/checks'
import type { Figure, RegionNode } from '@/common/records'
import type { DocumentKind, DocumentTexts } from './useDocument'
import { readDocument } from './useDocument'
import { useSubmit } from './useSubmit'

type Name<Fields> = Extract<keyof Fields, string>

/**
 * text, area: typed. number: digits alone. amount: with decimals.
 * date: "2026-5-1". times: opening hours, "9:00-21:30".
 * choice: one of several that stand open. list: one of several in a sheet.
 * region: names joined by "-", and codes in fields of their own.
 * picture: uploaded at once; a document is read.
 * pick: chosen by `pick`, on a page or a map.
 * fact: only shown.
 * own: drawn by the page, in the slot with the field's name.
 */
type Kind = 'text' | 'number' | 'amount' | 'area' | 'date' | 'times' | 'choice' | 'list' | 'region' | 'picture' | 'pick' | 'fact' | 'own'

interface FieldSettings<Fields> {
  name: Name<Fields>
  label: string
  /** 'text' unless told otherwise. */
  kind?: Kind
  placeholder?: string
  /** Shown by a tap on a question mark beside the label. */
  help?: string
  maxlength?: number
  /** Behind the input: "元". */
  unit?: string
  /** A date, or a number of years, that may be without an end: then it is -1. */
  endless?: boolean
  /** How many levels a region has, where they come from when not from the platform's list, and the fields for their codes. */
  levels?: 1 | 2 | 3 | (() => number)
  regions?: () => Promise<RegionNode[]>
  codes?: Name<Fields>[]
  /** What a picture shows, and which fields take what stands on it. */
  document?: DocumentKind
  into?: (found: DocumentTexts) => Partial<Fields>
  /** Opens the page or map on which it is chosen. */
  pick?: () => unknown
  /** What is shown in place of the value: the name of an id. */
  text?: () => string | undefined
  /** Only asked for then. */
  when?: () => boolean
  /** The toast when it is empty; without it the field may be. */
  missing?: string
  /** May be empty then, in spite of `missing`. */
  optional?: () => boolean
  /** What else may be wrong with it. */
  check?: () => string | false
  /** Its place among the checks, where that is another than on the screen. */
  rank?: number
  /** After a choice. */
  then?: (value: Figure) => unknown
}

export type PlainField<Fields> = FieldSettings<Fields> & { options?: undefined }

/** A choice or a list. What can be chosen is what the record holds there. */
type ChoiceField<Fields> = {
  [Own in Name<Fields>]: FieldSettings<Fields> & {
    name: Own,
    options: () => readonly { name: string, value: Fields[Own], hint?: string }[]
  }
}[Name<Fields>]

/** One row of a form that is told as a table. */
export type FormField<Fields> = PlainField<Fields> | ChoiceField<Fields>

export interface FormPart<Fields> {
  title?: string
  /** Under the rows. */
  note?: string
  when?: () => boolean
  fields: FormField<Fields>[]
}

export interface FormStep<Fields> {
  /** In the row of steps; a form of one step needs none. */
  name?: string
  parts: FormPart<Fields>[]
  /** Sends what is due after this step; the form goes on when it answers true. */
  save?: () => unknown
}

export interface StepForm<Fields> {
  record: Fields
  steps: FormStep<Fields>[]
  readonly at: number
  readonly isFixed: boolean
  /** Nothing is missing or wrong in this step. */
  readonly isReady: boolean
  /** The user has entered something that isn't sent yet. */
  readonly isUnsaved: boolean
  /** What the user enters. */
  write: (fields: object) => void
  /** There is a new picture: what stands on it goes into its fields. */
  read: (url: string, field: FormField<Fields>) => Promise<void>
  go: (step: number) => void
  next: () => Promise<unknown>
}

export const isEmpty = (value: unknown) => value === '' || value === undefined || value === null

/**
 * A form that is told as a table, in one step or several. `<StepForm :form="form" />` draws it; the page tells its rows and
 * how it is sent. While `isFixed`, it can only be read.
 */
export function useStepForm<Fields extends object>(
  record: Fields,
  steps: FormStep<Fields>[],
  isFixed: Ref<boolean> = ref(false),
): StepForm<Fields> {
  const at = ref(0)
  const isTouched = ref(false)
  const isAsked = ({ when }: { when?: () => boolean }) => !when || when()
  const asked = computed(() => steps[at.value].parts.filter(isAsked).flatMap(({ fields }) => fields).filter(isAsked))

  function go(step: number) {
    at.value = Math.min(Math.max(step, 0), steps.length - 1)
    uni.pageScrollTo({ scrollTop: 0, duration: 300 })
  }

  const problems = () => [...asked.value].sort((one, other) => (one.rank ?? 0) - (other.rank ?? 0))
    .flatMap(({ name, missing = '', optional, check }) => [isEmpty(record[name]) && !optional?.() && missing, check?.() ?? false])

  // A double tap takes one step: `StepForm` covers the next step's button for a moment.
  const { submit: next } = useSubmit(async () => {
    const from = at.value
    if (!isFixed.value) {
      if (!isFine(...problems())) return
      const { save } = steps[from]
      if (save) {
        if (!await save()) return
        isTouched.value = false
      }
    }
    if (from < steps.length - 1) go(from + 1)
  })

  /** The fields that the user has filled in himself, each with the number of that change. */
  const typed = new Map<string, number>()
  let changes = 0
  /** What was read on the latest picture of each field. */
  const papers = new Map<string, string>()

  function write(fields: object) {
    Object.assign(record, fields)
    isTouched.value = true
    changes += 1
    for (const [name, value] of Object.entries(fields)) isEmpty(value) ? typed.delete(name) : typed.set(name, changes)
  }

  async function read(url: string, { name: picture, document, into }: FormField<Fields>) {
    if (!document) return
    const before = changes
    const texts = await readDocument(url, document)
    // Another picture may have taken its place meanwhile.
    if (!texts || !into || record[picture] !== url) return
    const found = into(texts)
    const paper = JSON.stringify(found)
    const former = papers.get(picture)
    papers.set(picture, paper)
    for (const [name, value] of Object.entries(found)) {
      const typedAt = typed.get(name) ?? 0
      // What the user has typed stays if he has typed it for this document: before its first picture, while that was being read, or to
      // correct it. A picture of another document replaces it.
      const isOwn = typedAt > before || (typedAt && (!former || former === paper))
      if (isOwn || value === undefined) continue
      Object.assign(record, { [name]: value })
      typed.delete(name)
    }
  }

  return {
    record, steps, write, read, go, next,
    get at() { return at.value },
    get isFixed() { return isFixed.value },
    get isReady() { return isFixed.value || !problems().some(Boolean) },
    get isUnsaved() { return isTouched.value && !isFixed.value },
  }
}
