import {CodeGenerator, withMainApplication, type ConfigPlugin} from 'expo/config-plugins';

/**
 * When a connection breaks before the answer is there, Android's HTTP library sends the request again by itself, and a
 * card could be charged twice. It leaves alone what says that it can be sent only once.
 */
const sendBodiesOnce = `    com.facebook.react.modules.network.NetworkingModule.setCustomClientBuilder(
      com.facebook.react.modules.network.CustomClientBuilder { client ->
        client.addInterceptor { chain ->
          val request = chain.request()
          val bodyToSendOnce = request.body?.let { body ->
            object : okhttp3.RequestBody() {
              override fun contentType() = body.contentType()
              override fun contentLength() = body.contentLength()
              override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
              override fun isOneShot() = true
            }
          }
          chain.proceed(request.newBuilder().method(request.method, bodyToSendOnce).build())
        }
      }
    )`;

const plugin: ConfigPlugin = config =>
  withMainApplication(config, result => {
    const {contents} = CodeGenerator.mergeContents({
      tag: 'bodies-sent-once',
      src: result.modResults.contents,
      anchor: /loadReactNative\(this\)/,
      offset: 1,
      comment: '//',
      newSrc: sendBodiesOnce,
    });
    result.modResults.contents = contents;
    return result;
  });

export default plugin;
