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

// A button with a face, a caption and a touch area. It calls nobody: ask it once a frame.
//
//     if (_ok.GetPushedFlag())
//         Buy();
class LegacyUIRawImageButton : public LegacyUIObjectBase {
public:
    explicit LegacyUIRawImageButton(const LegacyUICreator& uiCreator)
        : LegacyUIRawImageButton(LegacyUIRawImage::ImageType::NinePatch, uiCreator) {}
    LegacyUIRawImageButton(LegacyUIRawImage::ImageType type, const LegacyUICreator& uiCreator);

    bool GetPushedFlag() const;   // clicked, told in one frame for each
    void SetBackKey(bool pushes); // whether the back key pushes it, while nothing that can be left covers it
    bool GetPushingFlag() const;  // held down
    float GetPushingTime() const;
    void SetEnableDrag(bool enable);
    bool GetDraggingFlag() const;
    std::int32_t GetDragY() const;
    void ClearPushedStatus();
    LegacyUIRawImageRepeatButton CreateRepeat(); // is pushed again and again while this is held

    // Menus switch all their buttons off and on again. One without the reserve stays off.
    void SetEnableControl(bool enabled) override;
    bool GetEnableControl() const;
    void SetEnableControlReserve(bool enabled);
    bool IsEnableControlReserve() const { return _enableReserve; }
    void SetEnableControlColor(bool enabled); // grey when it isn't, as the next two
    void SetEnableControlColor(bool enabled, engine::Color color);
    void SetEnableControlAndColor(bool enabled);
    void SetBaseColor(engine::Color color);
    void SetAlphaColor(float alpha);

    void SetSize(float width, float height) override; // the touch area keeps its size
    void SetColliderSize(float width, float height);
    void SetSizeAndColliderSize(float width, float height);
    void SetColliderOffSet(engine::Vector2 offset);
    void SetPriority(float z); // the lowest of those that overlap takes the pointer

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
    void SetTextAlignment(engine::TextAnchor alignment); // and keeps it at that side
    engine::RectTransform& GetTextTransform() const;

    std::int32_t tag = 0; // for the owner
    LegacyUIRawImage baseImage;

private:
    LegacyUIRawImageButton(LegacyUIRawImage::ImageType type, engine::SceneObject& object);

    engine::Ref<CustomText> _text;
    engine::Ref<LegacyUICollider> _collider;
    engine::Ref<BackKey> _backKey; // none for most
    bool _enableReserve = true;
    engine::Color _baseColor{1, 1, 1, 1};
};

} // namespace game
