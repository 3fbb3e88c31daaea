import type {AlertButton, ShowAlert} from './types'

export interface ShownAlert {
  title: string
  message?: string
  buttons: AlertButton[]
}

/** The alerts shown so far. `press` presses a button of the last one. */
export const fakeAlert = {
  shown: [] as ShownAlert[],
  press(text: string) {
    const button = fakeAlert.shown.at(-1)?.buttons.find(choice => choice.text === text)
    if (!button) throw new Error(`The last alert has no button "${text}"`)
    button.onPress?.()
  },
}

export const showAlert: ShowAlert = (title, message, buttons = [{text: 'OK'}]) => {
  fakeAlert.shown.push({title, message, buttons})
}

export type * from './types'
