#pragma once

#include "menus/party/UIPartyRecruitData.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;

// Shows a party that looks for members, and for how long it still does.
class LegacyUIPartyRecruitListItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;
    static constexpr std::int32_t ScrollAreaHeight = 448; // below the buttons

    // The texts are those of the party menu. The time is that of the server.
    LegacyUIPartyRecruitListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                 const Message& message, const DateTime& now);

    static void PrepareMessage(CustomText& label); // for what a player has written: some lines, without tags

    void SetData(const UIPartyRecruitData& row);
    void Update(); // once a frame
    void SetSelectCursor(bool show);
    bool Contains(const engine::PointerEvent& event) const { return _button.IsPushed(event); } // and nothing else

    std::int32_t allIndex = 0; // of the row that it shows

private:
    static constexpr float InfoBaseScale = 0.45f;

    void SetBadge(LegacyUIRawImage& badge, CustomText& label, std::int32_t text, std::int32_t number);
    void SetRemainedTime(std::int32_t minutes);

    const Message& _message;
    const DateTime& _now;
    DateTime _endTime;
    std::int32_t _remainedEndTimeMinutes = 0; // that is shown
    bool _isEnabled = true;                   // its time isn't over
    bool _isCursorShown = false;

    // From the lowest up.
    LegacyUIRawImage _baseImage, _lineImage, _memberNumBase, _remainedTimeBase;
    LegacyUIRowButton _button;
    engine::Ref<CustomText> _textPartyName, _textMessage, _textRecruitNum, _textMemberNum, _textRemainedTime;
};

} // namespace game
