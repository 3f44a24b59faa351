package com.yothkelva.phone

import android.Manifest
import expo.modules.interfaces.permissions.Permissions
import expo.modules.kotlin.Promise
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Returns the permission for precise location. expo-location combines precise and approximate. */
class PreciseLocationModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PreciseLocation")

    AsyncFunction("getPermissionAsync") { promise: Promise ->
      Permissions.getPermissionsWithPermissionsManager(
        appContext.permissions,
        promise,
        Manifest.permission.ACCESS_FINE_LOCATION
      )
    }
  }
}
