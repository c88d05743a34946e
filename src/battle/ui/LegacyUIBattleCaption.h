/*
 * Common base of the raid and series captions, which choose the width and alignment and supply the
 * text. It implements the operations of LegacyUIBattleSlide by forwarding them to the background
 * image.
 */
#pragma once

#include "battle/ui/LegacyUIBattleSlide.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string_view>

namespace engine {
enum class TextAnchor;
class RectTransform;
} // namespace engine

namespace game {

class CustomText;

// A caption on a dark background at the top of the screen.
class LegacyUIBattleCaption : public LegacyUIBattleSlide {
public:
    void Destroy() override;
    void SetActive(bool active) override;
    bool IsActive() const override { return _baseImage.IsActive(); }
    engine::Vector2 GetSize() const override { return _baseImage.GetSize(); }

protected:
    static constexpr float Height = 40;

    LegacyUIBattleCaption(engine::RectTransform& parent, const LegacyUICreator& uiCreator, float width,
                          engine::TextAnchor alignment);
    void SetText(std::string_view text);
    void Locate(engine::Vector2 position) override { _baseImage.SetPosition(position.x, position.y); }
    engine::Vector2 GetAnimOffset() const override { return {0, 140}; }

    // Must stay declared before _text: members are initialised in this order, and the constructor
    // attaches the text to this image's transform.
    LegacyUIRawImage _baseImage;
    engine::Ref<CustomText> _text;
};

} // namespace game
