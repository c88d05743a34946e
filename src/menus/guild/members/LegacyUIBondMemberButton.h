#pragma once

#include "net/message/bond/BondMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;
class Message;

// A member of the guild, or an applicant.
struct UIBondMemberListData {
    enum class ButtonType {
        None = 0,
        AppointLeader = 1,
        DismissalLeader = 2,
        RemoveMember = 3,
        ListApplicant = 5, // has two buttons, to approve and to refuse
        AddPermission = 6,
        RemovePermission = 7,
    };

    ButtonType buttonType{};
    std::int32_t playerId = 0;
    std::string name;
    std::int32_t logOutMinute = 0; // minutes since the last logout; 0 while online
    BondRoleCategory role = BondRoleCategory::BOND_MEMBER;
    std::string moodMsg; // the member's status message, or the text of the application
};

class LegacyUIBondMemberButton final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Use = 1, Cancel = 2, Base = 3 };

    static constexpr std::int32_t Width = 448, Height = 136, ScrollAreaWidth = Width;

    LegacyUIBondMemberButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator, const Message& message);

    void SetData(const UIBondMemberListData& data);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0;

private:
    void SetLastLoginTime(std::int32_t minutes);
    void SetButtonType(UIBondMemberListData::ButtonType type);

    const Message& _message;

    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _button, _cancelButton;
    LegacyUIRawImage _roleImage, _lastLoginImage, _selectedImage;
    engine::Ref<CustomText> _nameText, _idText, _moodMsgText, _applyComment;
};

} // namespace game
