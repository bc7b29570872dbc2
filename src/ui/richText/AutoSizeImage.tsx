import { useState } from 'react';
import { Image, View } from 'react-native';

export type AutoSizeImageProps = { src: string; alt?: string };

/** A picture as large as it is, or as wide as there is room. */
export const AutoSizeImage = ({ src, alt }: AutoSizeImageProps) => {
  const [room, setRoom] = useState(0);
  const [size, setSize] = useState<{ width: number; height: number }>();
  const width = Math.min(size?.width ?? room, room);
  return (
    <View onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
      {room > 0 && (
        <Image
          source={{ uri: src }}
          alt={alt}
          // iPhones read a picture no larger than it is drawn, and again whenever that changes: the first answer, for
          // all the room there is, counts.
          onLoad={({ nativeEvent }) => setSize((known) => known ?? nativeEvent.source)}
          style={{ width, height: size ? (width * size.height) / size.width : 1 }}
        />
      )}
    </View>
  );
};
