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

// Points to what the player is to use next. It is hidden with that, and forgets it once it is gone.
class TutorialGuide {
public:
    explicit TutorialGuide(FieldResource& fieldResource) : _fieldResource(fieldResource) {}
    ~TutorialGuide() { Destroy(); }
    TutorialGuide(const TutorialGuide&) = delete;

    void Load();
    bool IsReady() const;
    void Apply(UICanvas& canvas); // once it is ready; the other operations do nothing before that
    // From now on nothing takes touches or the back key but the widget that it points to, and what is allowed in
    // lessons.
    void LockOthers();
    void Destroy();

    // Points to an element or to a widget, in place of what it pointed to before.
    void AttachGuide(const std::shared_ptr<const UIBase>& element);
    void AttachGuideByTransform(engine::RectTransform& widget);
    void DetachGuide();
    void UpdateGuide();                             // once a frame
    const engine::RectTransform* GetWidget() const; // what it points to; null for nothing that can be touched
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
