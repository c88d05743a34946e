#pragma once

#include "menus/job/LegacyUIJobButton.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/menuwidgets/sortfilter/SortFilterTypeData.h"
#include "ui/panel/UIResourceManager.h"

#include <vector>

namespace game {

class CharacterStatus;
class FieldMessageResource;

// The window that lists somebody's jobs, with buttons to filter it and to close it:
//
//     _jobs.UpdateJobSkillList(isPlayer, status);
//     _jobs.StartOpenAnimation();
//     ... // once a frame
//     _jobs.Update();
class LegacyUIJobList {
public:
    LegacyUIJobList(UICanvas& canvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                    const LegacyUICreator& uiCreator);
    void Destroy() { _window.Destroy(); }

    // The player has learned several; anybody else has one.
    void UpdateJobSkillList(bool isPlayer, const CharacterStatus& status);
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }

    bool GetFilterButtonPushedFlag() const;
    bool GetPushedFlagCloseButton() const; // or the key that leads back

    void Update();
    void StartOpenAnimation() { _window.StartOpenAnimation(); }
    void StartCloseAnimation() { _window.StartCloseAnimation(); }
    bool IsOpen() const { return _window.IsOpen(); }
    void TotalizedEnableStatedChanged(bool enabled) { _window.SetEnableControl(enabled); }
    void SetSize(float width, float height) { _window.SetSize(width, height); }
    void SetPosition(float x, float y) { _window.SetPosition(x, y); }

private:
    enum WindowButton : std::int32_t { Filter = 0, CloseWindow = 1, ButtonMax = 2 };

    void AddJob(std::int32_t jobId, std::int32_t level, bool isCurrent, std::vector<UIJobListData>& rows) const;

    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;
    const LegacyUICreator& _uiCreator;
    LegacyUIListWindow<UIJobListData, LegacyUIJobButton> _window;
    UIResourceManager _uiResourceManager{10}; // icons
    std::vector<SortFilterTypeData> _filterList;
};

} // namespace game
