package com.yothkelva.phone

import android.content.pm.PackageInfo
import android.content.pm.PackageManager
import android.content.pm.Signature
import android.net.Uri
import android.os.Build
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext

/** Reads an APK's app ID and version code, and checks that it has the same signer as the installed app. */
class PackageReaderModule : Module() {
  private val packages: PackageManager
    get() = (appContext.reactContext ?: throw Exceptions.ReactContextLost()).packageManager

  override fun definition() = ModuleDefinition {
    Name("PackageReader")

    // Android reads the whole file to verify it. On Expo's own thread, all requests would wait.
    AsyncFunction("identityAsync") Coroutine { file: String ->
      withContext(Dispatchers.IO) { identityOf(file) }
    }
  }

  private fun identityOf(file: String): Map<String, Any>? {
    val path = Uri.parse(file).path ?: return null
    val found = packages.getPackageArchiveInfo(path, signatureFlags) ?: return null
    val signers = signersOf(found)
    if (signers.isEmpty()) return null
    val ownName = appContext.reactContext?.packageName ?: return null
    val ownSigners = signersOf(packages.getPackageInfo(ownName, signatureFlags))
    return mapOf(
      "appId" to found.packageName,
      "versionCode" to versionCodeOf(found).toDouble(),
      "hasSameSigner" to (signers == ownSigners)
    )
  }

  /** When reading a file, some Android versions return signatures only for the older flag. */
  @Suppress("DEPRECATION")
  private val signatureFlags: Int =
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.P) {
      PackageManager.GET_SIGNING_CERTIFICATES or PackageManager.GET_SIGNATURES
    } else {
      PackageManager.GET_SIGNATURES
    }

  @Suppress("DEPRECATION")
  private fun signersOf(info: PackageInfo): Set<Signature> {
    val current: Array<Signature>? =
      if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.P) info.signingInfo?.apkContentsSigners else null
    val signers: Array<Signature>? = if (current.isNullOrEmpty()) info.signatures else current
    return signers.orEmpty().toSet()
  }

  @Suppress("DEPRECATION")
  private fun versionCodeOf(info: PackageInfo): Long =
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.P) info.longVersionCode else info.versionCode.toLong()
}
