/*
 * Lets the player apply to a guild that recruits members. The response with the recruitments leads
 * to InitJoinApply, which sets up the buttons, and on to SortJoinApply, which orders
 * _refRecruitBond in place and has MakeRows turn it into list rows. The button of a row reaches
 * JoinApply and then ConfirmJoinApply, which sends the application. After a success the guild's id
 * goes into _appliedBondIds, and the rows are made again from the data at hand, without another
 * request for the list.
 */
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NoticeBoardRecruitBondMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/noticeboard/NoticeBoardRecruitBond.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>

namespace game {
namespace {

using ApplyNo = NoticeBoardRecruitBondMsgNo;

constexpr std::int32_t applyCommentLength = 100; // half-width characters

} // namespace

// Respond runs the callback after OnRecvBondRecruitmentReferenceEvent has replaced
// _refRecruitBond, so InitJoinApply finds the new list. That handler reports success in every
// case, hence the ignored argument.
void NoticeBoardRecruitBond::ReqBondRecruitmentReference() {
    _fieldContext.sendBuffer->SendBondRecruitmentReference();
    Request([this](bool) { InitJoinApply(); });
}

void NoticeBoardRecruitBond::InitJoinApply() {
    SetMode(Mode::JoinApply, {}, ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_LIST_EMPTY,
            ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_UPDATE, ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_UPDATE);
    // This text is in another message table than the one GetText reads, so SetMode can't set it.
    // The nonzero number passed for this button above makes SetMode show the button.
    _uiList.GetWindow()
        .GetButton(FirstButton)
        .SetText(_fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    // A reload keeps the order that the player has chosen. Until the sort popup has been opened
    // once, the newest recruitments come first.
    SortJoinApply(_uiSortPopup ? static_cast<BondRecruitSortType>(_uiSortPopup->GetSelectedType())
                               : BondRecruitSortType::NewRegister);
}

std::vector<NoticeBoardRecruitBond::Row> NoticeBoardRecruitBond::MakeRows() const {
    std::vector<Row> rows;
    for (const BondRecruitmentParameter& recruitment : _refRecruitBond) {
        Row& row = rows.emplace_back();
        row.bondId = recruitment.BondId;
        row.name = recruitment.BondName;
        row.comment = recruitment.Message;
        // A guild that the player has applied to gets no button text, and PushRowButton ignores
        // such a row.
        row.enabled = !_appliedBondIds.contains(recruitment.BondId);
        if (row.enabled)
            row.buttonText = GetText(ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_BUTTON_NAME);
    }
    return rows;
}

// Start times of 100, 300 and 200 become 300, 200, 100 for NewRegister, and 100, 200, 300
// otherwise. Equal times keep their present order. The rows are built from the list, so they must
// be made again after sorting.
void NoticeBoardRecruitBond::SortJoinApply(BondRecruitSortType type) {
    const auto getTime = [](const BondRecruitmentParameter& recruitment) {
        return recruitment.StartTime.ticksOfUniversalTime;
    };
    if (type == BondRecruitSortType::NewRegister)
        std::ranges::stable_sort(_refRecruitBond, std::greater(), getTime);
    else
        std::ranges::stable_sort(_refRecruitBond, std::less(), getTime);
    _uiList.SetRows(MakeRows());
    _uiList.ShowEmptyText(GetText(ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_LIST_EMPTY), *_fieldContext.uiCreator);
    // The panel may still show a recruitment that was selected in the old order.
    ShowRow(nullptr, false);
    if (_overlay.IsTouch() || _uiList.GetRowCount() == 0)
        return;
    _uiList.SetListViewDefaultSelectCursorAndScroll();
    _uiList.Select(0);
}

void NoticeBoardRecruitBond::OpenSortPopup() {
    // The popup is kept after its first use, since InitJoinApply reads the chosen type from it.
    // The type preselected here has to match the default there.
    if (!_uiSortPopup) {
        _uiSortPopup = std::make_unique<LegacyUISortFilterBondRecruit>(
            SortFilterTypeCategory::Sort, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *_fieldContext.messageResource, *_fieldContext.uiCreator);
        _uiSortPopup->CreateBondRecruitSortText();
        _uiSortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(BondRecruitSortType::NewRegister));
    }
    _overlay.OpenSortFilter(
        *_uiSortPopup, [this] { SortJoinApply(static_cast<BondRecruitSortType>(_uiSortPopup->GetSelectedType())); });
}

// Applications

void NoticeBoardRecruitBond::JoinApply(const Row& row) {
    // At the guild limit the player is offered more slots instead of an application.
    // NoticeBoardMain::UpdateMenu checks for this choice and closes the menu.
    if (_isMaxBondAffiliation)
        return _overlay.ShowPopupYesNo(GetText(ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_EXTENSION_BOND_AFF_TITLE),
                                       GetText(ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_EXTENSION_BOND_AFF_MSG),
                                       [this] { _nextWebShop = true; });
    // Copied because row is a reference, and the list may have replaced its rows by the time a
    // callback runs.
    const std::int32_t bondId = row.bondId;
    // Both answers lead to the final confirmation. PromptText doesn't accept empty text, so an
    // empty comment there means that the player chose not to write one.
    _overlay.ShowPopupYesNo(
        GetText(ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_COMMENT_CONFIRM_TITLE),
        GetText(ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_COMMENT_CONFIRM_MSG),
        [this, bondId] {
            PromptText(ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_INPUT_APPLY_COMMENT_TITLE,
                       ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_INPUT_APPLY_COMMENT_MSG, applyCommentLength,
                       ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_PLEASE_INPUT_COMMENT, "",
                       [this, bondId](const std::string& comment) { ConfirmJoinApply(bondId, comment); });
        },
        [this, bondId] { ConfirmJoinApply(bondId, ""); });
}

void NoticeBoardRecruitBond::ConfirmJoinApply(std::int32_t bondId, const std::string& comment) {
    // Used for the message below but not captured, because it points into _refRecruitBond, which a
    // later response replaces.
    const BondRecruitmentParameter* const recruitment = Find(_refRecruitBond, bondId);
    const auto finish = [this, bondId](bool isSuccess) {
        // Has to precede MakeRows below, which then leaves out the button of this guild.
        if (isSuccess)
            _appliedBondIds.insert(bondId);
        _overlay.ShowPopupOk(GetText(isSuccess ? ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_FINISH_TITLE
                                               : ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_ERROR_TITLE),
                             GetText(isSuccess ? ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_FINISH_MSG
                                               : ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_ERROR_MSG),
                             [this] {
                                 // Read before SetRows replaces the rows. The list keeps its order
                                 // here, so the index still belongs to the same guild.
                                 const std::int32_t selected = _uiList.GetSelectedIndex();
                                 _uiList.SetRows(MakeRows());
                                 _uiList.SetPrevScrollPosition();
                                 _uiList.Select(selected);
                             });
    };
    _overlay.ShowPopupYesNo(
        GetText(ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_CONFIRM_TITLE),
        TextUtil::Replace(GetText(comment.empty() ? ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_CONFIRM_MSG_NO_COMMENT
                                                  : ApplyNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_CONFIRM_MSG),
                          recruitment ? TextUtil::EscapeTags(recruitment->BondName) : ""),
        [this, bondId, comment, finish] {
            // For a known error such as AlreadyBelong, Fail shows the reason first, and finish
            // shows the general error once the player has closed that message.
            _fieldContext.sendBuffer->SendBondApplication(bondId, comment);
            Request(finish);
        });
}

} // namespace game
