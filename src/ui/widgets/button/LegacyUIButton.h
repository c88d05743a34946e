#pragma once

#include "engine/canvas/Sprite.h"
#include "ui/widgets/LegacyUIControl.h"

#include <string>
#include <string_view>

namespace engine {
class Image;
enum class TextAnchor;
} // namespace engine

namespace game {

class CustomText;

// A button with callbacks. Its object needs a box collider. It can have an image, and a text as its first child.
//
//     button.SetTitle("Back");
//     button.pointerUpInside = [this](LegacyUIView&, engine::PointerEvent&) { GoBack(); };
class LegacyUIButton : public LegacyUIControl,
                       public engine::PointerUpHandler,
                       public engine::PointerEnterHandler,
                       public engine::PointerExitHandler,
                       public engine::DragHandler {
public:
    // Sets the image for a state. States without an image use the normal one. The highlighted image is only shown after
    // SetHighlightEnabled.
    void SetBackgroundImage(const engine::Sprite& sprite, LegacyUIControlState state);
    void SetBackgroundColor(engine::Color color);
    void SetTitle(std::string_view title);
    const std::string& GetCurrentTitle() const;
    void SetFontSize(std::int32_t size);
    std::int32_t GetFontSize() const;
    void SetTextColor(engine::Color color);
    void SetTextAlignment(engine::TextAnchor alignment); // also moves the text to this side
    void SetTextOffset(engine::Vector2 offset);
    void SetTargetImage(engine::Image& image);
    void SetTargetText(CustomText& text);
    void SetTargetText(); // uses the first child as the button's text

    void NeedLayout() override;
    void OnWake() override;
    void OnCloned(const engine::CloneMap& copies) override;
    void OnDisable() override;
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnPointerEnter(engine::PointerEvent& event) override { Cross(true, pointerDragEnter, event); }
    void OnPointerExit(engine::PointerEvent& event) override { Cross(false, pointerDragExit, event); }
    void OnDrag(engine::PointerEvent& event) final;

protected:
    void Call(const PointerCallback& callback, engine::PointerEvent& event) {
        if (callback)
            callback(*this, event);
    }

private:
    void Cross(bool inside, const PointerCallback& callback, engine::PointerEvent& event);

    engine::Ref<CustomText> _text;
    engine::Ref<engine::Image> _targetImage;
    engine::Sprite _highlightedSprite, _disabledSprite, _selectedSprite;
};

} // namespace game
