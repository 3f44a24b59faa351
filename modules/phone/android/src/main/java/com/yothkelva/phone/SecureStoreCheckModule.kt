package com.yothkelva.phone

import android.content.Context
import android.content.SharedPreferences
import android.security.keystore.KeyGenParameterSpec
import android.security.keystore.KeyProperties
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.IOException
import java.security.KeyStore
import javax.crypto.KeyGenerator

/**
 * Throws where expo-secure-store hides a failure. If Android's key store fails, the library assumes that its
 * key is missing: it deletes the entry that it should read, or creates a new key, which makes all other
 * entries unreadable. If the disk is full, it reports the write as successful.
 */
class SecureStoreCheckModule : Module() {
  private val keyStore by lazy { KeyStore.getInstance(KEY_STORE).apply { load(null) } }

  private val entries: SharedPreferences
    get() {
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      return context.getSharedPreferences(ENTRIES_FILE, Context.MODE_PRIVATE)
    }

  override fun definition() = ModuleDefinition {
    Name("SecureStoreCheck")

    Function("beforeUse") {
      checkKeyStore()
    }

    AsyncFunction("beforeUseAsync") {
      checkKeyStore()
    }

    Function("afterWrite") {
      checkDisk()
    }

    AsyncFunction("afterWriteAsync") {
      checkDisk()
    }
  }

  private fun checkKeyStore() {
    // Without entries nothing can be lost, and the library creates its key with the first one.
    if (entries.all.isEmpty() || keyStore.getKey(LIBRARY_KEY, null) != null) return
    // Up to Android 11, null can also mean a failure. In that case, creating another key throws. If it works,
    // the library's key is lost, and the library may delete the entries that nobody can decrypt any more.
    val spec = KeyGenParameterSpec.Builder("probe", KeyProperties.PURPOSE_ENCRYPT)
      .setBlockModes(KeyProperties.BLOCK_MODE_GCM)
      .setEncryptionPaddings(KeyProperties.ENCRYPTION_PADDING_NONE)
      .build()
    val generator = KeyGenerator.getInstance(KeyProperties.KEY_ALGORITHM_AES, KEY_STORE)
    generator.init(spec)
    generator.generateKey()
  }

  private fun checkDisk() {
    // This commit has no changes: it only writes those that an earlier commit could not.
    if (!entries.edit().commit()) throw IOException("The secure store cannot be written to the disk")
  }

  private companion object {
    const val KEY_STORE = "AndroidKeyStore"
    // Same values as in the library's source. A unit test compares them.
    const val ENTRIES_FILE = "SecureStore"
    const val LIBRARY_KEY = "AES/GCM/NoPadding:key_v1:keystoreUnauthenticated"
  }
}
