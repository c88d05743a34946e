#pragma once

#include "ui/panel/parts/CanvasPartsBase.h"
#include "ui/panel/parts/PolledTouch.h"

namespace engine {
class BoxCollider2D;
}

namespace game {

// An invisible touch area. Polls its touch state once a frame, before the elements are updated.
class CanvasPartsButton final : public CanvasPartsBase, public PolledTouch {
public:
    static constexpr UICanvas::PARTS_TYPE defaultType = UICanvas::BUTTON;

    CanvasPartsButton(UICanvas& layer, CanvasPartsButtonComponent& component, bool draggable);

    void setEnablePush(bool enable); // whether it receives touches
    void setPushedFlagAbsolutely();  // as if clicked
    void setEnterFlagAbsolutelyOnlyOneFrame() { unsyncEnterFlagOnlyOneFrame = true; }
    void addChildObj(CanvasPartsBase& part); // nests the part in it, at the centre

    void SetActive(bool active) override;
    void setSize(std::int32_t width, std::int32_t height) override;
    void update() override { updateTouch(); }

private:
    engine::BoxCollider2D& collider;
};

} // namespace game
