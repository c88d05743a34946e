#pragma once

#include "menus/quest/LegacyUIQuestListItem.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <optional>
#include <vector>

namespace game {

class LegacyUIAlphaEffect;

// Shows the followed quest above a list, with buttons that lead there. When the player chooses another quest, that one
// comes up from its row; a quest that isn't followed any more fades away. The list updates it once a frame.
class LegacyUIActiveQuestWindow {
public:
    static constexpr float Width = 420, Height = 114;

    LegacyUIActiveQuestWindow(engine::RectTransform& parent, const FieldMessageResource& message,
                              const LegacyUICreator& uiCreator);

    void SetData(std::optional<UIQuestItemData> row, bool canAutoRun); // none if no quest is followed
    const UIQuestItemData* GetQuestData() const { return _row ? &*_row : nullptr; }
    void SetEnableControl(bool enabled);

    void StartSelectEffect(float below); // below: how far down the quest's row is
    void StartDeselectEffect();          // fades the quest away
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
    LegacyUIRawImageButton _autoRunButton; // lies on the quest
    engine::Ref<CustomText> _nonActiveText, _warpPlaceText, _warpCostText;
    std::vector<engine::Ref<LegacyUIAlphaEffect>> _fades; // of the quest and its button

    std::optional<UIQuestItemData> _row;
    float _currentAnimTime = AnimDuration, _animOffset = 0;
    bool _isFadingOut = false;
};

} // namespace game
