import { computed } from 'vue'

/**
 * What an action `keeps` of a form with an identity number. The stored one is left out, for the record to
 * bring it again; one that was changed comes back empty, so that it is asked for and not the old one sent.
 */
export const withoutNumber = <Form extends object>(
  form: Form,
  number: keyof Form,
  stored: () => Partial<Form> | undefined,
) =>
  computed({
    get: () => ({ ...form, [number]: form[number] === stored()?.[number] ? undefined : '' }),
    set(kept) {
      Object.assign(form, kept)
    },
  })
