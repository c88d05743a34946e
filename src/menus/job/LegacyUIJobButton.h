#pragma once

#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
class MasterDatas;
struct JobData;

// A job that somebody has, as a list shows it.
struct UIJobListData {
    std::int32_t level = 0;
    const JobData* masterData = nullptr;
    bool isCurrent = false;       // it is at work now
    bool isMaster = false;        // it can't get any better
    std::int32_t weaponIcon = -1; // of what it fights with best; -1 for anything
};

// Its row: what it is called, how far it has come, and what it is good at.
class LegacyUIJobButton final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIJobButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIJobListData& data);
    void UpdateJobIcon(UIResourceManager& icons); // once a frame

    std::int32_t allIndex = 0; // the row that it shows

private:
    LegacyUIRawImage _baseImage, _lineImage, _equipImage, _jobMasterImage, _goodWeaponImage;
    LegacyUILoadedImage _jobIconImage;
    engine::Ref<CustomText> _jobName, _jobExplanation, _lvText, _goodWeaponText;
    std::int32_t _iconId = 0; // of the picture that is still to be shown; 0 for none
};

} // namespace game
