#pragma once

#include "menus/quest/LegacyUIQuestListItem.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <optional>
#include <vector>

namespace game {

class LegacyUIAlphaEffect;

// Shows the tracked quest above a list, with buttons to travel to its objective. When the player selects another quest,
// that quest moves up from its row; a quest that is no longer tracked fades out. The list must update this window once
// per frame.
class LegacyUIActiveQuestWindow {
public:
    static constexpr float Width = 420, Height = 114;

    LegacyUIActiveQuestWindow(engine::RectTransform& parent, const FieldMessageResource& message,
                              const LegacyUICreator& uiCreator);

    void SetData(std::optional<UIQuestItemData> row, bool canAutoRun); // row: empty if no quest is tracked
    const UIQuestItemData* GetQuestData() const { return _row ? &*_row : nullptr; }
    void SetEnableControl(bool enabled);

    void StartSelectEffect(float below); // below: distance of the quest's row below the window
    void StartDeselectEffect();          // fades the quest out
    void StopSelectEffect();
    void Update();

    bool GetPushedAutoRunButton() const { return !_isFadingOut && _autoRunButton.GetPushedFlag(); }
    bool GetPushedWarpButton() const { return !_isFadingOut && _warpButton.GetPushedFlag(); }

private:
    static constexpr float AnimDuration = 1.2f; // seconds

    void ShowEffect();

    const FieldMessageResource& _message;
    LegacyUIObjectBase _object;

    // In drawing order, back to front.
    LegacyUIRawImage _activeWindowImage, _activeWindowCenterImage;
    LegacyUIRawImageButton _warpButton;
    LegacyUIQuestListItem _activeQuest;
    LegacyUIRawImageButton _autoRunButton; // covers the area of the tracked quest
    engine::Ref<CustomText> _nonActiveText, _warpPlaceText, _warpCostText;
    std::vector<engine::Ref<LegacyUIAlphaEffect>> _fades; // fade out the quest and its button

    std::optional<UIQuestItemData> _row;
    float _currentAnimTime = AnimDuration, _animOffset = 0;
    bool _isFadingOut = false;
};

} // namespace game
