import {useQuery} from '@tanstack/react-query'
import {StyleSheet, Text, View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {DocumentSVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {appColors, colorTokens, typography, WIDTH} from '@/Component/tokens'
import {openAddress} from '@/core'
import {http} from '@/platform/http'
import {isSafeMedia, kilobytes} from '../media'
import type {DisplayMessage} from '../messageModel'

export const containerWidth = WIDTH * 0.78

interface PDFMessageBubbleProps {
  message: DisplayMessage
  onLongPress: () => void
}

/** The content of a document message: its name and size, and a button that opens it outside the app. */
export function PDFMessageBubble({message: {attachmentUrl, fileName}, onLongPress}: PDFMessageBubbleProps) {
  const commonLabel = useCommonLabel()
  const {data: headers, isPending} = useQuery({
    queryKey: ['file-headers', attachmentUrl],
    queryFn: async () => {
      const reply = await http.head(attachmentUrl ?? '')
      return reply.ok ? reply.headers : {}
    },
    enabled: isSafeMedia(attachmentUrl),
    retry: false,
    staleTime: Infinity,
  })
  const size = headers?.['content-length']
  const open = () => {
    if (isSafeMedia(attachmentUrl)) void openAddress(attachmentUrl)
  }
  // Waits for the headers, since the name in the URL is generated and means nothing to the pro.
  const isNameLoading = isPending && isSafeMedia(attachmentUrl)
  const name = decodedName(
    headers?.['x-amz-meta-filename'] || fileName || attachmentUrl?.slice(attachmentUrl.lastIndexOf('/') + 1) || '',
  )
  return (
    <View style={styles.row}>
      <Touchable
        aria-label={commonLabel('openDocument')}
        onPress={open}
        delayLongPress={300}
        onLongPress={onLongPress}
        style={styles.tile}
      >
        <DocumentSVGIcon width={24} height={24} color={appColors.main} />
      </Touchable>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.name}>
          {isNameLoading ? '' : name}
        </Text>
        {!!size && <Text style={styles.size}>{kilobytes(Number(size))}</Text>}
      </View>
    </View>
  )
}

/** The headers contain non-ASCII names percent-encoded. */
function decodedName(name: string): string {
  try {
    return decodeURIComponent(name)
  } catch {
    return name
  }
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 12, width: containerWidth},
  tile: {
    width: 70,
    height: 70,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colorTokens.white,
  },
  texts: {flex: 1},
  name: {...typography.BodyRegular},
  size: {...typography.SmallLight, color: colorTokens.grey},
})
