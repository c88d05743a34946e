#pragma once

#include "menus/achievement/UIAchieveDataList.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class FieldMessageResource;
class MasterDatas;

// Shows an achievement.
class LegacyUIAchieveItem final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Use = 2 };

    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIAchieveItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, UIResourceManager& icons,
                        const FieldMessageResource& message, const MasterDatas& masterDatas);

    void SetData(const UIAchieveItemData& row);
    void Update() { _iconImage.Update(_icons); } // once a frame, until its picture has come
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0; // of the row that it shows

private:
    std::string CreateRewardText(const AchieveData& achievement) const;

    UIResourceManager& _icons;
    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;

    // From the lowest up.
    LegacyUIRawImage _baseImage, _rewardBaseImage, _achieveBaseImage, _lineImage;
    LegacyUIRowButton _button;
    LegacyUIRawImage _limitTimeBaseImage;
    LegacyUILoadedImage _iconImage;
    LegacyUIRawImage _achieveImage, _selectedImage;
    engine::Ref<CustomText> _nameText, _explanationText, _achieveText, _rewardText, _limitTimeText;
};

} // namespace game
