#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <string>
#include <string_view>

namespace engine {
enum class TextAnchor;
}

namespace game {

class CustomText;

// A label, and a value in a box next to it. Long values are scaled down.
class UIProfileItem final : public LegacyUITableViewItemBase {
public:
    static constexpr float Width = 170, Height = 40; // size of the box

    UIProfileItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetName(std::string_view name);
    void SetValue(std::string_view value);
    void SetAlignment(engine::TextAnchor alignment); // alignment of the value
    void SetBaseOffset(float x, float y);            // offset of the value's box from the item's centre
    void SetBaseWidth(float width);

private:
    void LocateObjects();

    LegacyUIRawImage _baseImage;
    engine::Ref<CustomText> _nameText, _valueText;
};

// The contents and position of a UIProfileItem in a list.
struct UIProfileItemData {
    std::string name, value;
    engine::Vector2 pos;
    float valueOffset = 0;
};

} // namespace game
