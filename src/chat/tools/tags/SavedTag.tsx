import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {Chip} from '@/Component/texts/Chip'

/** A tag of the quote that can be removed, after a confirmation. */
export function SavedTag({
  tag,
  size = 'large',
  onDelete,
}: {
  tag: string
  size?: 'tiny' | 'large'
  onDelete: (tag: string) => void
}) {
  const [isAsking, setIsAsking] = useState(false)
  const cancel = () => setIsAsking(false)
  const confirm = () => {
    setIsAsking(false)
    onDelete(tag)
  }
  return (
    <>
      <Chip size={size} label={tag} onDelete={() => setIsAsking(true)} />
      <DialogWrapper
        visible={isAsking}
        onRequestClose={cancel}
        message={
          <FormattedMessage
            id="chatScreen.deleteTagConfirmContent"
            defaultMessage="你是否確定刪除“{tag}”標籤？"
            values={{tag}}
          />
        }
        actions={[
          {label: 'cancel', color: 'secondary', onPress: cancel},
          {label: 'confirm', onPress: confirm},
        ]}
      />
    </>
  )
}
