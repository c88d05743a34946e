#include "platform/web/WebView.h"

#include "engine/scene/SceneObject.h"

namespace game {

void WebView::Init() {
    engine::SceneObject& object = engine::SceneObject::Create("WebView");
    object.KeepAcrossScenes();
    _webView = object.AddComponent<WebViewObject>();
    _webView->Init();
}

void WebView::Destroy() {
    if (_webView)
        _webView->GetObject().DestroyImmediate();
    _webView = {};
}

} // namespace game
