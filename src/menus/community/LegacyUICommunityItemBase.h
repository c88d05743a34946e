#pragma once

#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string_view>

namespace game {

class CustomText;
struct FieldContext;
struct LabelLayout;
enum class FriendState;

// Base class of rows in player lists: a name, an ID, and a button on the right. Text written by players is shown
// without interpreting markup.
class LegacyUICommunityItemBase : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 448, Height = 136, ScrollAreaWidth = 448;

    void SetSelectCursor(bool show);
    bool Contains(const engine::PointerEvent& event) const { return _button.IsPushed(event); }

    std::int32_t allIndex = 0;

protected:
    LegacyUICommunityItemBase(engine::RectTransform& parent, const FieldContext& context);

    CustomText& CreateText(const LabelLayout& layout) const;
    LegacyUIRawImage CreateTag(float y) const; // tags are stacked vertically behind the name
    void ShowPerson(std::string_view name, std::int32_t characterId,
                    std::int32_t idText = FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_ID);
    static void ShowFriendState(LegacyUIRawImage& tag, FriendState state);
    static void ShowTimeSince(LegacyUIRawImage& tag, std::int64_t ticks);

    const FieldContext& _context;

private:
    LegacyUIRawImage _baseImage, _lineImage;
    engine::Ref<CustomText> _nameText, _idText;

protected:
    LegacyUIRowButton _button;
};

// A row that also shows the player's status message.
class LegacyUIMoodItem : public LegacyUICommunityItemBase {
protected:
    LegacyUIMoodItem(engine::RectTransform& parent, const FieldContext& context);

    void ShowMood(std::string_view mood);

    LegacyUIRawImage _friendStateImage, _lastLoginImage;

private:
    engine::Ref<CustomText> _moodMsgText;
};

} // namespace game
