#pragma once

#include "core/util/DateTime.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;
class GroupFinderInfoList;
class UICanvas;
struct FieldContext;
struct GroupFinderData;

// A balloon at the upper left while the player waits for a group: the content, the number of players, and the remaining
// time. It has a button to cancel.
class UIGroupFinderStateInfo {
public:
    static constexpr float Width = 300, Height = 125;

    UIGroupFinderStateInfo(UICanvas& canvas, const LegacyUICreator& uiCreator, const GroupFinderInfoList& list,
                           const FieldContext& fieldContext);
    void Destroy() { _uiBalloon.Destroy(); }

    void SetActive(bool active); // if active, visible only while the player waits for a group
    bool IsActive() const { return _uiBalloon.IsActive(); }
    bool GetPushedCancelButton() const { return IsActive() && _uiCancelButton.GetPushedFlag(); }
    void Update(); // once a frame while it is active
    void LocateObjects();

private:
    // The values from which the current text was made.
    struct Shown {
        bool operator==(const Shown&) const = default;

        const GroupFinderData* content = nullptr;
        std::int32_t playerNum = 0, minPlayerNum = 0, maxPlayerNum = 0;
        std::int32_t secondsLeft = 0;
    };

    Shown GetState() const;
    std::string GetText() const;

    const UICanvas& _uiCanvas;
    const GroupFinderInfoList& _groupFinderInfoList;
    const FieldContext& _fieldContext;
    LegacyUIRawImage _uiBalloon;
    LegacyUIRawImageButton _uiCancelButton;
    engine::Ref<CustomText> _textInfo;
    Shown _shown;
};

} // namespace game
