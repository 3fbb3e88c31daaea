import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {ImageViewer, type ViewerItem} from '@/Component/pictures/ImageViewer'
import * as icons from '@/Component/icons'
import * as pictures from '@/Component/pictures/pictures'
import {colorTokens, gradientColor, type GradientName, typography} from '@/Component/tokens'
import {Gradient} from '@/platform/gradient'
import {Row} from './Row'
import {type PartProps, Section} from './Section'

const photos: ViewerItem[] = ['lesson', 'studio', 'garden'].map(name => ({
  url: `/pictures/photo/${name}.svg`,
  footerComponent: <Text style={{color: colorTokens.white}}>{name}</Text>,
}))

/** Records a second of changing colours, so that the gallery needs no video file. */
async function recordVideo(): Promise<string> {
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d')!
  const recorder = new MediaRecorder(canvas.captureStream(25), {mimeType: 'video/webm'})
  const video = new Promise<string>(resolve => {
    recorder.ondataavailable = ({data}) => resolve(URL.createObjectURL(data))
  })
  recorder.start()
  for (let frame = 0; frame < 25; frame++) {
    pen.fillStyle = `hsl(${frame * 14} 60% 60%)`
    pen.fillRect(0, 0, canvas.width, canvas.height)
    await new Promise(requestAnimationFrame)
  }
  recorder.stop()
  return video
}

export function Media() {
  const [items, setItems] = useState(photos)
  const [index, setIndex] = useState<number>()
  const play = async () => {
    setItems([...photos, {url: '/pictures/photo/film.svg', mediaType: 'VIDEO', videoUrl: await recordVideo()}])
    setIndex(photos.length)
  }
  return (
    <Section name="Media viewer">
      <Row>
        <Button size="tiny" color="grey" label="Pictures" onPress={() => setIndex(0)} />
        <Button size="tiny" color="grey" label="Video" onPress={() => void play()} />
      </Row>
      <ImageViewer
        visible={index !== undefined}
        imageUrls={items}
        activeIndex={index}
        onClose={() => setIndex(undefined)}
      />
    </Section>
  )
}

export function Drawings() {
  return (
    <Section name="Icons and pictures">
      <View style={styles.drawings}>
        {Object.entries(icons).map(([name, Icon]) => (
          <View key={name} style={styles.icon}>
            <Icon width={28} height={28} />
            <Text numberOfLines={1} style={styles.name}>
              {name.replace('SVGIcon', '')}
            </Text>
          </View>
        ))}
      </View>
      <View style={styles.drawings}>
        {Object.entries(pictures).map(([name, Picture]) => (
          <View key={name} style={styles.picture}>
            <Picture />
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </View>
        ))}
      </View>
    </Section>
  )
}

export function Tokens({say}: PartProps) {
  return (
    <Section name="Type and colours">
      {Object.entries(typography).map(([name, style]) => (
        <Text key={name} style={style}>
          {name} {say('專業服務', 'Service')}
        </Text>
      ))}
      <View style={styles.drawings}>
        {Object.entries(colorTokens).map(([name, color]) => (
          <View key={name} style={styles.icon}>
            <View style={[styles.swatch, {backgroundColor: color}]} />
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </View>
        ))}
        {(Object.keys(gradientColor) as GradientName[]).map(name => (
          <View key={name} style={styles.icon}>
            <Gradient {...gradientColor[name]} style={styles.swatch} />
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </View>
        ))}
      </View>
    </Section>
  )
}

const styles = StyleSheet.create({
  drawings: {flexDirection: 'row', flexWrap: 'wrap', gap: 4},
  icon: {width: 67, alignItems: 'center', paddingVertical: 6},
  picture: {alignItems: 'center', width: 170},
  name: {...typography.Overline, marginTop: 4, maxWidth: '100%'},
  swatch: {width: 56, height: 28, borderRadius: 6, borderWidth: 1, borderColor: colorTokens.grey10},
})
