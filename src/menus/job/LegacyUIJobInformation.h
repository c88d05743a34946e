#pragma once

#include "menus/job/LegacyUIJobSkillItemList.h"
#include "menus/skill/LegacyUISkillValues.h"
#include "ui/menuwidgets/itemlist/LegacyUILevelImage.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

namespace game {

class MasterDatas;
struct UIJobListData;

// The panel that shows a job and the skills it teaches. A tapped skill replaces the job's image. The menu updates it
// once per frame.
class LegacyUIJobInformation final : private IUIAnimationLoop {
public:
    LegacyUIJobInformation(UICanvas& uiCanvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    LegacyUIJobInformation(const LegacyUIJobInformation&) = delete;
    void Destroy();

    void SetJobData(const UIJobListData& row, const MasterDatas& masterDatas);

    void Update();
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }
    bool IsOpen() const { return _window.IsOpen(); }
    bool IsAnimation() const { return _window.IsAnimation(); }
    void LocateObject() { _window.LocateObject(); }

private:
    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }
    void OnPointerUpJobSkillItem(const SkillData& skill);
    void ShowJobImage();
    void ClearSkillInfo();

    // In drawing order, from back to front.
    LegacyUIInformationWindow _window;
    LegacyUILoadedImage _jobImage;
    LegacyUIRawImage _skillLineImage;
    LegacyUILevelImage _lvImage;
    engine::Ref<CustomText> _lvText, _skillTitleText, _skillNameText, _skillInfoText;
    LegacyUISkillValues _skillValues;
    LegacyUIJobSkillItemList _scrollArea;

    UIResourceManager _uiResourceManager{5}; // capacity for job images
    std::string _jobFileName;                // image of the displayed job
};

} // namespace game
