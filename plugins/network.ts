import {runAtStart} from './nativeCode';

const library = 'com.facebook.react.modules.network';
const seconds = 'java.util.concurrent.TimeUnit.SECONDS';

/**
 * Who walks out of their wireless network leaves a connection behind on which nothing arrives any more. Android's HTTP
 * library would send all requests there for a quarter of an hour, unless it asks whether anybody is there. And of a server
 * with two addresses, it would never try the second. The limits leave slow networks the time that they need.
 */
const leaveDeadConnections = `    ${library}.OkHttpClientProvider.setOkHttpClientFactory(
      ${library}.OkHttpClientFactory {
        ${library}.OkHttpClientProvider.createClientBuilder()
          .connectTimeout(10, ${seconds})
          .pingInterval(15, ${seconds})
          .build()
      }
    )`;

/**
 * When a connection breaks before the answer is there, the library sends the request again by itself, and a card could be
 * charged twice. It leaves alone what says that it can be sent only once. Only the backend's answers are kept here:
 * pictures have a place of their own.
 */
const sendBodiesOnce = `    val answers = okhttp3.Cache(java.io.File(cacheDir, "http-cache"), 10L * 1024 * 1024)
    ${library}.NetworkingModule.setCustomClientBuilder(
      ${library}.CustomClientBuilder { client ->
        client.cache(answers)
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

export default runAtStart('network', `${leaveDeadConnections}\n${sendBodiesOnce}`);
