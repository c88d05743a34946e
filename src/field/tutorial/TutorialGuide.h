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
    void Apply(UICanvas& canvas); // once it is ready; the others do nothing before
    // From now on no widget but the one that it points to takes touches, and none while it points to nothing. Panels
    // take them as ever.
    void LockOthers();
    void Destroy();

    // One of the two at a time.
    void AttachGuide(const std::shared_ptr<const UIBase>& element);
    void AttachGuideByTransform(engine::RectTransform& widget);
    void DetachGuide();
    void UpdateGuide(); // once a frame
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
