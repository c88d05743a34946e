#pragma once

#include "ui/panel/parts/CanvasPartsBase.h"
#include "ui/panel/parts/PolledTouch.h"

namespace engine {
class BoxCollider2D;
}

namespace game {

// Receives touches in an invisible area. The touch state is updated once a frame, before the panel elements that read
// it.
class CanvasPartsButton final : public CanvasPartsBase, public PolledTouch {
public:
    static constexpr UICanvas::PARTS_TYPE defaultType = UICanvas::BUTTON;

    CanvasPartsButton(UICanvas& layer, CanvasPartsButtonComponent& component, bool draggable);

    void setEnablePush(bool enable); // whether the area receives touches
    void setPushedFlagAbsolutely();  // simulates a click
    void setEnterFlagAbsolutelyOnlyOneFrame() { unsyncEnterFlagOnlyOneFrame = true; }
    void addChildObj(CanvasPartsBase& part); // makes the part a child, at the centre of this one

    void SetActive(bool active) override;
    void setSize(std::int32_t width, std::int32_t height) override;
    void update() override { updateTouch(); }

private:
    engine::BoxCollider2D& collider;
};

} // namespace game
