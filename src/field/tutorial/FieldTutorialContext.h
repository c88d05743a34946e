#pragma once

namespace engine {
class Transform;
}

namespace game {

class UIBase;

// What a tutorial of the field does to the menus that it explains.
class FieldTutorialContext {
public:
    virtual ~FieldTutorialContext() = default;
    virtual void AttachGuide(const UIBase& element) = 0; // a finger points to it from now on
    virtual void AttachGuideByTransform(engine::Transform& target) = 0;
    virtual void DetachGuide() = 0;
};

} // namespace game
