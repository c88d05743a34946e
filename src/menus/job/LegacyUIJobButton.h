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

// A job as a list shows it: one that somebody has, or one that a quest leads to.
struct UIJobListData {
    enum class ButtonType : std::int32_t { None = 0, Change = 1, Offer = 2 };

    bool IsMaster() const { return level >= levelMax; }

    const JobData* masterData = nullptr;
    std::int32_t level = 0; // 0 for a job that a quest leads to
    std::int32_t levelMax = 0;
    bool isCurrent = false;       // the character has this job now
    std::int32_t weaponIcon = -1; // the kind of weapon that suits the job best; -1 for any
    std::int32_t questId = 0;
    ButtonType buttonType{}; // what the row's button does
};

// The row of a job: its name, its level, and the weapon that suits it.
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
    void UpdateJobIcon(UIResourceManager& icons); // once a frame

    std::int32_t allIndex = 0; // the row that it shows

private:
    void SetColor(engine::Color color);

    const FieldMessageResource& _message;

    // From the lowest up.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _useButton;
    LegacyUILevelImage _jobLevelImage;
    LegacyUIRawImage _equipImage, _jobMasterImage, _goodWeaponImage, _selectedImage;
    LegacyUILoadedImage _jobIconImage;
    engine::Ref<CustomText> _jobName, _jobExplanation, _lvText, _goodWeaponText;

    engine::Color _color;
    std::int32_t _iconId = 0; // the icon that is still loading; 0 for none
};

} // namespace game
