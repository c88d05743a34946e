#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/image/UIGaugeBar.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;

// A guild statistic: a text, or a number with a gauge.
struct UIBondStatusItemData {
    std::string name;
    std::int64_t displayValue = 0;
    std::int64_t value = 0; // value of the gauge
    std::int32_t maxValue = 0;
    std::string message{};
    bool valueMode = false; // shows the number instead of the message
};

class LegacyUIBondStatusItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 480, Height = 60;
    static constexpr float FooterHeight = 75; // space below the list, for a button

    LegacyUIBondStatusItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIBondStatusItemData& row);

private:
    LegacyUIRawImage _baseImage;
    UIGaugeBar _bar;
    engine::Ref<CustomText> _nameText, _valueText;
};

// A buff that guild members receive once the guild has enough points.
struct UIBondStatusBuffItemData {
    std::int32_t allIndex = 0; // index of the row
    std::string name;
    std::string points; // required points
    bool valid = false; // whether the guild has enough points
};

class LegacyUIBondStatusBuffItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 52;
    static constexpr float FooterHeight = 75;

    LegacyUIBondStatusBuffItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIBondStatusBuffItemData& row);

private:
    LegacyUIRawImage _baseImage;
    engine::Ref<CustomText> _nameText, _valueText;
};

} // namespace game
