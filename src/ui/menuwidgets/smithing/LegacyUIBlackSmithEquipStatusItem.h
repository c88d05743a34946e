#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;
class Message;

// The data of a row about an equipment item: a parameter with its value and pending change (Value), or only the name of
// a passive effect (Passive).
struct UIBlackSmithEquipStatusItemData {
    enum class ValueType : std::int32_t { Value = 0, Passive = 1 };

    std::int32_t allIndex = 0;
    std::string name;
    std::int32_t baseValue = 0;
    std::int32_t changeValue = 0;
    ValueType valueType = ValueType::Value;
};

class LegacyUIBlackSmithEquipStatusItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 240, Height = 30;

    // `message`: texts for smithing.
    LegacyUIBlackSmithEquipStatusItem(engine::RectTransform& parent, const Message& message,
                                      const LegacyUICreator& uiCreator);

    void SetData(const UIBlackSmithEquipStatusItemData& row);
    void SetChangeValue(std::int32_t value); // only for rows with a value

    UIBlackSmithEquipStatusItemData data;

private:
    const Message& _message;
    LegacyUIRawImage _baseImage, _baseTitleImage;
    engine::Ref<CustomText> _titleText, _baseValueText, _changeValueText;
};

} // namespace game
