import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {DocumentSVGIcon} from '@/Component/icons'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import {usePictureViewer} from '@/pro-page/sections'
import type {LocalFile} from './localFiles'

interface FilePreviewProps {
  file: LocalFile
  /** Accessible name of the picture. */
  label: string
}

export const FilePreview = ({file, label}: FilePreviewProps) =>
  file.isPdf ? (
    <View style={styles.document}>
      <DocumentSVGIcon color={colorTokens.vakoRed} />
      <Text numberOfLines={1} style={styles.name}>
        {file.name}
      </Text>
    </View>
  ) : (
    <Picture uri={file.uri} label={label} />
  )

function Picture({uri, label}: {uri: string; label: string}) {
  const [viewer, openViewer] = usePictureViewer([{url: uri}])
  return (
    <>
      <Touchable aria-label={label} onPress={() => openViewer(0)} style={styles.frame}>
        <CachedImage source={{uri}} resizeMode="contain" style={styles.picture} />
      </Touchable>
      {viewer}
    </>
  )
}

const width = (WIDTH * 193) / 375

const styles = StyleSheet.create({
  document: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    maxWidth: 240,
    padding: 12,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 8,
  },
  name: {...typography.SmallLight, flexShrink: 1},
  frame: {
    alignSelf: 'center',
    width,
    height: (width * 128) / 193,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colorTokens.grey10,
  },
  picture: {width: '100%', height: '100%'},
})
