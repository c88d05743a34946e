#pragma once

#include "engine/scene/Object.h"

#include <memory>

namespace engine {
class Transform;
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
    void Destroy();

    // One of the two at a time.
    void AttachGuide(const std::shared_ptr<const UIBase>& element);
    void AttachGuideByTransform(engine::Transform& widget);
    void DetachGuide();
    void UpdateGuide(); // once a frame
    bool PointsTo(const engine::Transform& widget) const;

private:
    FieldResource& _fieldResource;
    std::shared_ptr<IResource> _guideResource;
    std::shared_ptr<UIWrapEffect> _guideEffect;
    std::weak_ptr<const UIBase> _guideAttachUI;
    engine::Ref<engine::Transform> _guideAttachTransform;
};

} // namespace game
