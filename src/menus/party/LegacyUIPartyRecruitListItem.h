#pragma once

#include "menus/party/UIPartyRecruitData.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;

// A list row with a party that is recruiting members, and the remaining time.
class LegacyUIPartyRecruitListItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;
    static constexpr std::int32_t ScrollAreaHeight = 448; // leaves space for the buttons above

    // `message`: the party menu's messages; `now`: the server time.
    LegacyUIPartyRecruitListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                 const Message& message, const DateTime& now);

    static void PrepareMessage(CustomText& label); // for text written by players: several lines, no tags

    void SetData(const UIPartyRecruitData& row);
    void Update(); // call once per frame
    void SetSelectCursor(bool show);
    // Only the button responds to taps.
    bool Contains(const engine::PointerEvent& event) const { return _button.IsPushed(event); }

    std::int32_t allIndex = 0; // list index of the displayed row

private:
    static constexpr float InfoBaseScale = 0.45f;

    void SetBadge(LegacyUIRawImage& badge, CustomText& label, std::int32_t text, std::int32_t number);
    void SetRemainedTime(std::int32_t minutes);

    const Message& _message;
    const DateTime& _now;
    DateTime _endTime;
    std::int32_t _remainedEndTimeMinutes = 0; // the displayed time
    bool _isEnabled = true;                   // false once the recruitment has ended
    bool _isCursorShown = false;

    // In drawing order, back to front.
    LegacyUIRawImage _baseImage, _lineImage, _memberNumBase, _remainedTimeBase;
    LegacyUIRowButton _button;
    engine::Ref<CustomText> _textPartyName, _textMessage, _textRecruitNum, _textMemberNum, _textRemainedTime;
};

} // namespace game
