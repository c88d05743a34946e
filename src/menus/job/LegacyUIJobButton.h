#pragma once

#include "ui/menuwidgets/itemlist/LegacyUILevelImage.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
class FieldMessageResource;
struct JobData;

// A job in a list: one that a character has, or one that the player can learn through a quest.
struct UIJobListData {
    enum class ButtonType : std::int32_t { None = 0, Change = 1, Offer = 2 };

    bool IsMaster() const { return level >= levelMax; }

    const JobData* masterData = nullptr;
    std::int32_t level = 0; // 0 for a job that the player can learn through a quest
    std::int32_t levelMax = 0;
    bool isCurrent = false;       // the character's current job
    std::int32_t weaponIcon = -1; // the best weapon type for the job; -1 for any
    std::int32_t questId = 0;
    ButtonType buttonType{}; // function of the row's button
};

// The row of a job: its name, level and best weapon type.
class LegacyUIJobButton final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { Base = 1, Use = 2 };

    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIJobButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                      const FieldMessageResource& message);

    void SetData(const UIJobListData& data);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;
    void UpdateJobIcon(UIResourceManager& icons); // call once per frame

    std::int32_t allIndex = 0; // index of the displayed row

private:
    void SetColor(engine::Color color);

    const FieldMessageResource& _message;

    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _useButton;
    LegacyUILevelImage _jobLevelImage;
    LegacyUIRawImage _equipImage, _jobMasterImage, _goodWeaponImage, _selectedImage;
    LegacyUILoadedImage _jobIconImage;
    engine::Ref<CustomText> _jobName, _jobExplanation, _lvText, _goodWeaponText;

    engine::Color _color;
    std::int32_t _iconId = 0; // the icon being loaded; 0 for none
};

} // namespace game
