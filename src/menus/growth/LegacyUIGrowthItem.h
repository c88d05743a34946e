#pragma once

#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/itemlist/LegacyUILevelImage.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;

// A row in the lists of runes, mounts and titles.
struct UIGrowthItemData {
    std::int32_t tag = 0; // ID of the rune, mount or title
    std::string name, explanation;
    std::string buttonText;               // empty if there is no action for the row
    bool hasButton = true;                // false if only the panel has a button
    bool isUndo = false;                  // the button cancels a selection
    std::int32_t rank = 0, maxRank = 0;   // numbers of stars; 0 if the row has no stars
    std::int32_t level = 0, maxLevel = 0; // 0 if there is no level
    bool enabled = true;                  // disabled rows are grey
    bool equipped = false, hasHelp = false;
};

struct UIGrowthRowLayout {
    float plateHeight = 140;
    float lineX = 24, lineWidth = 440;
    float nameX = 64;
    float levelTextX = -75, levelX = -45; // the centres of the level label and its digits
    bool isLevelTextLeft = false;         // the level label is aligned to the left instead of the right
};

class LegacyUIGrowthItem final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { Base = 0, Use = 1, Help = 2 };

    static constexpr std::int32_t Width = 512, Height = 136;

    // levelText: the caption beside the level, such as "Lv".
    LegacyUIGrowthItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, const std::string& levelText,
                       const UIGrowthRowLayout& layout = {});

    void SetData(const UIGrowthItemData& data);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0; // index of the displayed row

private:
    bool _enabled = true;

    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUILimitBreakRank _rank;
    LegacyUIRowButton _button;
    LegacyUIRawImage _helpButton, _equippedImage, _selectedImage;
    engine::Ref<CustomText> _nameText, _explanationText, _levelText;
    LegacyUILevelImage _levelImage;
};

} // namespace game
