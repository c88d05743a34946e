#pragma once

#include "engine/pointer/PointerEvent.h"
#include "platform/input/PressListener.h"
#include "ui/widgets/image/LegacyUIImage.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class BoxCollider2D;
}

namespace game {

class CustomText;

// A button of an alert. Its callback can open the next dialog or hide the alert.
struct LegacyUIAlertAction {
    std::string title;
    std::function<void()> callback;
};

// The box of an alert: a title above a row of buttons, for touch, keyboard and gamepad. Its sprite contains two
// versions of the button row, each 76 pixels high: the selected one at the bottom, and the normal one above it. The
// first child of its object is the title.
class LegacyUIAlert final : public LegacyUIImage,
                            public engine::PointerDownHandler,
                            public engine::PointerUpHandler,
                            public engine::DragHandler,
                            public engine::PointerEnterHandler,
                            public engine::PointerExitHandler {
public:
    static constexpr engine::Color actionColor = engine::Color32(20, 147, 255, 255);

    void SetTitle(std::string_view title);
    void AddAction(LegacyUIAlertAction action, engine::Color color = actionColor); // adds a button on the right
    void RemoveActoinAll();
    void SetSelectButtonIndex(std::int32_t index); // -1: no selection
    std::int32_t GetSelectButtonIndex() const { return _selectButtonIndex; }
    void SetUserInteractionEnabled(bool enabled);
    bool IsUserInteractionEnabled() const;
    void SetAlpha(float alpha);

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnPointerEnter(engine::PointerEvent& event) override;
    void OnPointerExit(engine::PointerEvent& event) override;

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;

private:
    std::int32_t GetCount() const { return static_cast<std::int32_t>(_actions.size()); }
    float GetEdge(std::int32_t index) const; // left edge of a button, relative to the box; GetCount(): right edge
    std::int32_t FindButton(const engine::PointerEvent& event) const;
    void PlaceTexts();
    void ReadKeys();
    void Decide();

    engine::Ref<CustomText> _title;
    std::vector<LegacyUIAlertAction> _actions;
    std::vector<engine::Ref<CustomText>> _texts; // captions of the buttons; can contain unused ones
    std::int32_t _selectButtonIndex = -1;
    std::int32_t _pushButtonIndex = -1; // index of the button that the current press began on
    engine::Ref<engine::BoxCollider2D> _collider;
    PressListener _listener{PressListener::Kind::Cover};
};

} // namespace game
