/*
 * Loads an effect template and shows it at the centre of the screen on request. The constructor
 * starts loading, and Play may be called once IsReady is true, which it doesn't check itself. A
 * finished effect object is kept until the next Play or the destructor removes it.
 */
#include "menus/casino/slot/SlotScreenEffect.h"

#include "core/resource/ResourceManager.h"
#include "engine/scene/Template.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapEffect.h"

namespace game {

SlotScreenEffect::SlotScreenEffect(std::string_view path) : _resource(ResourceManager::Load(path)) {}

// The effect goes before the resource that holds its template.
SlotScreenEffect::~SlotScreenEffect() {
    if (_effect)
        _effect->setDestroy();
    ResourceManager::UnloadImmidiate(_resource);
}

bool SlotScreenEffect::IsReady() const { return _resource->IsReady(); }

void SlotScreenEffect::Play(std::optional<engine::Color> color) {
    if (IsPlaying())
        return;
    // Here the previous effect has ended, but its object still exists and must be removed before
    // the pointer is replaced.
    if (_effect)
        _effect->setDestroy();
    _effect = std::make_shared<UIWrapEffect>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU));
    _effect->setPrefab(std::dynamic_pointer_cast<const engine::Template>(_resource->GetResource()));
    // The centre is read on each Play, so a changed screen size counts from the next effect on.
    _effect->setPosition(UIGlobal::uiScreen->getCenterX(), UIGlobal::uiScreen->getCenterY());
    UIGlobal::uiManager->instantiateAndAdd(_effect);
    if (color)
        _effect->setColor(*color);
}

bool SlotScreenEffect::IsPlaying() const {
    // The wrapper can exist without an inner effect, which counts as not playing.
    const IEffect* const effect = _effect ? _effect->getEffect() : nullptr;
    return effect && effect->IsEnabled() && effect->IsPlaying();
}

} // namespace game
