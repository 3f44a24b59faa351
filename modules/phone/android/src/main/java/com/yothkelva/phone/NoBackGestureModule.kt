package com.yothkelva.phone

import android.content.Context
import android.graphics.Rect
import android.os.Build
import expo.modules.kotlin.AppContext
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import expo.modules.kotlin.views.ExpoView

/** Exports an invisible view on which Android starts no back gesture. */
class NoBackGestureModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("NoBackGesture")

    View(NoBackGestureView::class) {}
  }
}

class NoBackGestureView(context: Context, appContext: AppContext) : ExpoView(context, appContext) {
  override fun onLayout(changed: Boolean, left: Int, top: Int, right: Int, bottom: Int) {
    super.onLayout(changed, left, top, right, bottom)
    // Older versions have no back gesture.
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q) {
      systemGestureExclusionRects = listOf(Rect(0, 0, width, height))
    }
  }
}
