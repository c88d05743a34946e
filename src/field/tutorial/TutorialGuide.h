#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/scene/Object.h"

#include <memory>

namespace engine {
struct PointerEvent;
}

namespace game {

class FieldResource;
class IResource;
class UIBase;
class UICanvas;
class UIWrapEffect;

// Shows a pointer at the widget that the player should use next. The pointer is hidden while the widget is hidden, and
// detached when the widget is destroyed.
class TutorialGuide {
public:
    explicit TutorialGuide(FieldResource& fieldResource) : _fieldResource(fieldResource) {}
    ~TutorialGuide() { Destroy(); }
    TutorialGuide(const TutorialGuide&) = delete;

    void Load();
    bool IsReady() const;
    void Apply(UICanvas& canvas); // call once loaded; before that, all other functions do nothing
    // Disables touches and the back key for everything except the highlighted widget, and controls that are always
    // allowed in tutorials.
    void LockOthers();
    void Destroy();

    // Attach the guide to an element or a widget, and detach it from the previous one.
    void AttachGuide(const std::shared_ptr<const UIBase>& element);
    void AttachGuideByTransform(engine::RectTransform& widget);
    void DetachGuide();
    void UpdateGuide();                             // once a frame
    const engine::RectTransform* GetWidget() const; // the highlighted widget; null if it can't be touched
    bool PointsTo(const engine::Transform& widget) const { return _guideAttachTransform.Get() == &widget; }

private:
    bool IsAllowed(const engine::PointerEvent& event) const;

    FieldResource& _fieldResource;
    std::shared_ptr<IResource> _guideResource;
    std::shared_ptr<UIWrapEffect> _guideEffect;
    std::weak_ptr<const UIBase> _guideAttachUI;
    engine::Ref<engine::RectTransform> _guideAttachTransform;
    bool _locksOthers = false;
};

} // namespace game
