#pragma once

#include "menus/skill/UISkillListData.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/itemlist/LegacyUILevelImage.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;
class FieldMessageResource;

// A list row with a skill. The action of its button depends on the list.
class LegacyUIHaveSkillListButton final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { Base = 1, Use = 2, Help = 3 };

    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIHaveSkillListButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                const FieldMessageResource& message);

    void SetData(const UISkillListData& row);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;
    void UpdateIcon(UIResourceManager& icons); // call once per frame

    std::int32_t allIndex = 0; // list index of the displayed row

private:
    void ShowButton(UISkillListData::ButtonType type);

    const FieldMessageResource& _message;

    // In drawing order, back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _useButton;
    LegacyUIRarity _rarity;
    LegacyUILevelImage _levelImage;
    LegacyUILoadedImage _iconImage;
    LegacyUIRawImage _equipImage, _helpButton, _newImage, _cantUseImage, _selectedImage;
    engine::Ref<CustomText> _nameText, _levelText, _explanationText;

    std::int32_t _iconId = 0; // the skill whose icon is shown
    bool _isIconAsked = true;
};

} // namespace game
