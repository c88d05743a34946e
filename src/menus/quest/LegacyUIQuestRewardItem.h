#pragma once

#include "menus/quest/UIQuestRewardItemData.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;
class FieldMessageResource;

// Shows a quest reward as a list row, with its icon, name, rarity and drop rate.
class LegacyUIQuestRewardItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 72;

    LegacyUIQuestRewardItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIQuestRewardItemData& row, const FieldMessageResource& message);
    bool GetPushedButtonFlag(const engine::PointerEvent& event) const; // whether the icon was pushed

    UIQuestRewardItemData data;

private:
    std::string GetName(const FieldMessageResource& message) const;
    void ShowRarity();
    void ShowIcon();

    // In drawing order, back to front.
    LegacyUIRawImage _baseImage, _dropRateBaseImage;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _iconImage, _elementalIconImage;
    engine::Ref<CustomText> _nameText, _dropRateText;
};

} // namespace game
