#pragma once

#include "menus/party/UIPartyMemberItemData.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;
class Message;

// A list row with a member of the party.
class LegacyUIPartyMemberItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;

    // `message`: the party menu's messages.
    LegacyUIPartyMemberItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, UIResourceManager& icons,
                            const Message& message);

    void SetData(const UIPartyMemberItemData& row);
    void Update() { _iconImage.Update(_icons); } // call once per frame until the icon is loaded
    void SetSelectCursor(bool show);
    // Only the button responds to taps.
    bool Contains(const engine::PointerEvent& event) const { return _button.IsPushed(event); }

    std::int32_t allIndex = 0; // list index of the displayed row

private:
    void SetLastLoginTime(std::int32_t logOutMinute);
    void SetButtonType(UIPartyMemberItemData::ButtonType type);

    UIResourceManager& _icons;
    const Message& _message;

    // In drawing order, back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _button;
    LegacyUIRawImage _lastLoginImage, _roleImage;
    LegacyUILoadedImage _iconImage;
    engine::Ref<CustomText> _userNameText, _userIdText, _explanationText;
};

} // namespace game
