#pragma once

#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

enum class NumbersMatchDigitType;

// A row of the lottery's lists: one of the player's tickets, a bonus, or a heading.
struct UINumbersTicketItemData {
    enum class Label { None, Hit, Taken, Reached };

    std::string header; // only set for headings, which have no other content
    std::string left, right;
    Label label{};
    bool isTinted = true;   // whether `label` determines the row's colour
    std::string buttonText; // empty if there is no button

    std::vector<std::uint8_t> number; // `number` and `digitType` are only set for tickets
    NumbersMatchDigitType digitType{};
};

// Left and right edges of a list's text columns, relative to the centre of the row.
struct NumbersTicketColumns {
    float left = 0, right = 0;
};

class LegacyUINumbersTicketItem final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Use = 2 };

    static constexpr std::int32_t Width = 512, Height = 72;
    static constexpr std::int32_t ScrollAreaHeight = 448; // leaves space for an explanation above

    LegacyUINumbersTicketItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                              const NumbersTicketColumns& columns);

    static bool IsSelectable(const UINumbersTicketItemData& data) { return data.header.empty(); }
    void SetData(const UINumbersTicketItemData& data);
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0;

private:
    engine::Color _color;
    LegacyUIRawImage _baseImage, _lineImage, _labelImage;
    LegacyUIRowButton _button;
    engine::Ref<CustomText> _headerText, _leftText, _rightText;
};

} // namespace game
