#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string>
#include <string_view>

namespace engine {
enum class TextAnchor;
}

namespace game {

class BackKey;
class CustomText;
class LegacyUICollider;
class LegacyUIRawImageRepeatButton;

// A button with an image, a caption and a touch area. The owner polls it once a frame.
//
//     if (_ok.GetPushedFlag())
//         Buy();
class LegacyUIRawImageButton : public LegacyUIObjectBase {
public:
    explicit LegacyUIRawImageButton(const LegacyUICreator& uiCreator)
        : LegacyUIRawImageButton(LegacyUIRawImage::ImageType::NinePatch, uiCreator) {}
    LegacyUIRawImageButton(LegacyUIRawImage::ImageType type, const LegacyUICreator& uiCreator);

    bool GetPushedFlag() const;   // whether the button was clicked in this frame
    void SetBackKey(bool pushes); // whether the back key also presses the button, unless a closable window covers it
    bool GetPushingFlag() const;  // whether the button is held down
    float GetPushingTime() const;
    void SetEnableDrag(bool enable);
    bool GetDraggingFlag() const;
    std::int32_t GetDragY() const;
    void ClearPushedStatus();
    LegacyUIRawImageRepeatButton CreateRepeat(); // repeats presses while the button is held

    // Enables or disables the button. Menus call this for all their buttons. After SetEnableControlReserve(false), the
    // button stays disabled.
    void SetEnableControl(bool enabled) override;
    bool GetEnableControl() const;
    void SetEnableControlReserve(bool enabled);
    bool IsEnableControlReserve() const { return _enableReserve; }
    void SetEnableControlColor(bool enabled); // this and the next two functions grey out a disabled button
    void SetEnableControlColor(bool enabled, engine::Color color);
    void SetEnableControlAndColor(bool enabled);
    void SetBaseColor(engine::Color color);
    void SetAlphaColor(float alpha);

    void SetSize(float width, float height) override; // doesn't resize the touch area
    void SetColliderSize(float width, float height);
    void SetSizeAndColliderSize(float width, float height);
    void SetColliderOffSet(engine::Vector2 offset);
    void SetPriority(float z); // the button with the lowest z receives the pointer events

    const std::string& GetText() const;
    void SetText(std::string_view text);
    void SetFontSize(std::int32_t size);
    void SetTextColor(engine::Color color);
    void SetTextLineSpacing(float spacing);
    void SetTextPosition(engine::Vector2 position);
    void SetTextOutlineEnabled(bool enabled);
    void SetTextOutlineColor(engine::Color color);
    void SetTextShadowEnabled(bool enabled);
    void SetTextShadowColor(engine::Color32 color);
    void SetTextShadowOffset(engine::Vector2 offset);
    void SetTextAlignment(engine::TextAnchor alignment); // also moves the text to this side
    engine::RectTransform& GetTextTransform() const;

    std::int32_t tag = 0; // free for use by the owner
    LegacyUIRawImage baseImage;

private:
    LegacyUIRawImageButton(LegacyUIRawImage::ImageType type, engine::SceneObject& object);

    engine::Ref<CustomText> _text;
    engine::Ref<LegacyUICollider> _collider;
    engine::Ref<BackKey> _backKey; // null until the first SetBackKey(true)
    bool _enableReserve = true;
    engine::Color _baseColor{1, 1, 1, 1};
};

} // namespace game
