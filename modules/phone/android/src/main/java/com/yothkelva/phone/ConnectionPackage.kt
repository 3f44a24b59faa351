package com.yothkelva.phone

import android.app.Application
import android.content.Context
import android.os.SystemClock
import com.facebook.react.modules.network.CookieJarContainer
import com.facebook.react.modules.network.OkHttpClientProvider
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package
import java.io.IOException
import java.net.Inet4Address
import java.net.InetAddress
import java.net.InetSocketAddress
import java.net.Proxy
import java.util.concurrent.Semaphore
import java.util.concurrent.TimeUnit
import okhttp3.Call
import okhttp3.ConnectionPool
import okhttp3.CookieJar
import okhttp3.Dispatcher
import okhttp3.Dns
import okhttp3.EventListener
import okhttp3.Interceptor
import okhttp3.Protocol
import okhttp3.RequestBody
import okhttp3.Response
import okio.BufferedSink

/** Sets up the connections for requests and images. Expo finds this class by the end of its name. */
class ConnectionPackage : Package {
  override fun createApplicationLifecycleListeners(context: Context?): List<ApplicationLifecycleListener> {
    return listOf(object : ApplicationLifecycleListener {
      override fun onCreate(application: Application?) {
        OkHttpClientProvider.setOkHttpClientFactory {
          val connections = ConnectionPool(5, 30, TimeUnit.SECONDS)
          OkHttpClientProvider.createClientBuilder()
            // A request that times out closes its connection. With HTTP/2, later requests would still use it.
            .protocols(listOf(Protocol.HTTP_1_1))
            .dns(LastKindFirst)
            .eventListener(LastKindFirst)
            // After this time, OkHttp tries the server's next address. React Native removes the default.
            .connectTimeout(10, TimeUnit.SECONDS)
            // Images have no other limit.
            .readTimeout(30, TimeUnit.SECONDS)
            .connectionPool(connections)
            // Includes the reads that wait in `FewReads`.
            .dispatcher(Dispatcher().apply { maxRequestsPerHost = 20 })
            .addInterceptor(FewReads())
            .addInterceptor(FreshConnections(connections))
            .cookieJar(NoCookies)
            .build()
        }
      }
    })
  }
}

/**
 * By default, OkHttp sends five requests at once to a server. On a bad network, a scan would wait until reads without a
 * response have timed out. Here, only reads wait for each other.
 */
private class FewReads : Interceptor {
  private val places = Semaphore(5, true)

  override fun intercept(chain: Interceptor.Chain): Response {
    val request = chain.request()
    if (request.method != "GET") return chain.proceed(request)
    places.acquireUninterruptibly()
    try {
      return chain.proceed(request)
    } finally {
      places.release()
    }
  }
}

/**
 * Mobile networks drop idle connections without closing them. A request over such a connection gets no response, so
 * this closes all connections that may have been dropped.
 */
private class FreshConnections(private val connections: ConnectionPool) : Interceptor {
  @Volatile private var lastResponseMs = 0L

  override fun intercept(chain: Interceptor.Chain): Response {
    val request = chain.request()
    val change = request.body?.let(::SentOnce)
    // The pool closes idle connections after the same time, but does not count how long the phone sleeps.
    val areOld = SystemClock.elapsedRealtime() - lastResponseMs > 30_000
    // A change always gets a new connection, since it is not sent again if an old one turns out to be broken.
    if (areOld || change != null) connections.evictAll()
    try {
      val response = chain.proceed(request.newBuilder().method(request.method, change).build())
      lastResponseMs = SystemClock.elapsedRealtime()
      return response
    } catch (error: IOException) {
      connections.evictAll()
      throw error
    }
  }
}

/** OkHttp sends other bodies again if the connection breaks. The server could then make a change twice. */
private class SentOnce(private val body: RequestBody) : RequestBody() {
  override fun contentType() = body.contentType()

  override fun contentLength() = body.contentLength()

  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)

  override fun isOneShot() = true
}

/**
 * Some networks drop all IPv6 packets, others all IPv4 packets. OkHttp would wait for the same lost address at every
 * new connection. An address of the kind that connected last comes first, then one of the other kind.
 */
private object LastKindFirst : EventListener(), Dns {
  @Volatile private var lastKind: Class<out InetAddress> = Inet4Address::class.java

  override fun lookup(hostname: String): List<InetAddress> {
    val (same, others) = Dns.SYSTEM.lookup(hostname).partition { lastKind.isInstance(it) }
    val addresses = same.take(1) + others + same.drop(1)
    // OkHttp tries a server's only address again after the connect timeout, instead of failing the request.
    return if (addresses.size == 1) addresses + addresses else addresses
  }

  override fun connectEnd(call: Call, inetSocketAddress: InetSocketAddress, proxy: Proxy, protocol: Protocol?) {
    // Null for the host name that a proxy will look up.
    inetSocketAddress.address?.let { lastKind = it.javaClass }
  }
}

/** For cookies, React Native loads Android's browser engine, and the first request waits for it. */
private object NoCookies : CookieJarContainer, CookieJar by CookieJar.NO_COOKIES {
  override fun setCookieJar(cookieJar: CookieJar) {}

  override fun removeCookieJar() {}
}
