#pragma once

#include "menus/quest/UIQuestRewardItemData.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;
class FieldMessageResource;

// A list row with an objective and its progress.
class LegacyUIQuestProgressItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 432, Height = 72;

    LegacyUIQuestProgressItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIQuestProgressItemData& row, const FieldMessageResource& message);
    bool GetPushedButtonFlag(const engine::PointerEvent& event) const; // whether the icon was pushed

    UIQuestProgressItemData data;

private:
    // In drawing order, back to front.
    LegacyUIRawImage _baseImage, _lineImage, _iconImage, _elementalIconImage;
    engine::Ref<CustomText> _nameText, _costNameText, _haveNumText, _needNumText;
};

} // namespace game
