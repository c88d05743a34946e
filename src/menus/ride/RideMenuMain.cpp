/*
 * Shows the mount menu: three side pages list mounts for riding, limit breaks and skins, and an
 * inner page lists the looks of one mount. ShowPage lets _rides set up the data for a page and
 * turns it into rows, whose tags lead back to that data when ShowRow fills the details panel and
 * the model preview. UpdatePage polls the buttons and passes pushes on. Start must come first, as
 * it creates _rides, and CreateWidgets must create the preview before anything is placed or shown.
 */
#include "menus/ride/RideMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/RideMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/item/help/ItemHelpState.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

namespace game {
namespace {

using RideNo = RideMsgNo;

// The last entry isn't a button but their number, 3, which CreateButtons needs. New buttons belong
// before it.
enum RideWindowButton { CloseButton, FilterButton, SortButton, rideWindowButtons };

constexpr RidePreview::Place ridePlace{{-112, 48}, {360, 240}, 0.7f}, lookPlace{{0, -30}, {500, 320}, 1};

// The limit break count is passed as 0 whatever the growth holds; progress by limit breaks appears
// through the rank. This also applies to the differences from GetNextLimitBreak.
UIGrowthStatus ToStatus(const CharacterRideGrowth& growth) {
    return {.limitBreakCount = 0,
            .rank = growth.rank,
            .maxRank = growth.maxRank,
            .level = growth.level,
            .maxLevel = growth.maxLevel,
            .exp = growth.exp,
            .nextExp = growth.nextExp};
}

} // namespace

RideMenuMain::RideMenuMain()
    : GrowthMenu({.messages = &FieldMessageResource::rideMessage,
                  .levelText = RideNo::RIDE_MENU_RIDE_LIST_LV,
                  .row = {},
                  .texts = {.firstStatus = RideNo::RIDE_MENU_STATUS_RANK,
                            .add = RideNo::RIDE_MENU_STATUS_ADD,
                            .skills = RideNo::RIDE_MENU_SKILL_LIST_TITLE,
                            .materials = 0,
                            .change = RideNo::RIDE_MENU_BUTTON_CHANGE},
                  .information = {.canvas = UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE, // over the mount's model
                                  .firstStatus = {109, 207},
                                  .statusTitleWidth = 90,
                                  .statusValueX = 12,
                                  .skillsY = -165,
                                  .materialsY = -114,
                                  .materialsHeight = 108}}) {}
// Destroy is called here because virtual calls made from the destructor of the base class would no
// longer reach the overrides of this class.
RideMenuMain::~RideMenuMain() { Destroy(); }

void RideMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void RideMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    const Message& texts = fieldContext.messageResource->rideMessage;
    // Created before GrowthMenu::Start, so that the list exists for any page code that the base
    // class runs.
    _rides.emplace(*fieldContext.masterDatas, *fieldContext.userData);
    GrowthMenu::Start(fieldContext, control,
                      {{Ride, SideMenuIcon::General, texts.GetMessage(RideNo::RIDE_MENU_SIDE_MENU_RIDE)},
                       {LimitBreak, SideMenuIcon::General, texts.GetMessage(RideNo::RIDE_MENU_SIDE_MENU_LIMITBREAK)},
                       {Skin, SideMenuIcon::General, texts.GetMessage(RideNo::RIDE_MENU_SIDE_MENU_SKIN)}});
    // A list that is already in sync needs no request, and IsReady then returns true immediately.
    if (!fieldContext.userData->rideList.IsSyncRequired())
        return;
    fieldContext.sendBuffer->SendCharacterRideListReq();
    fieldContext.connectingIcon->Show();
}

// A refused request also counts as ready, as the list would otherwise stay out of sync and the
// menu would keep waiting.
bool RideMenuMain::IsReady() { return _isListRefused || !GetFieldContext().userData->rideList.IsSyncRequired(); }

void RideMenuMain::CreateWidgets() {
    // Created before the other widgets, because LocateObjects, ShowRow and UpdatePage use the
    // preview without checking it.
    _preview.emplace(GetFieldContext());
    GrowthMenu::CreateWidgets();
}

void RideMenuMain::DestroyWidgets() {
    // Each popup is created when it is first opened, so either pointer may be null.
    for (const auto* const popup : {&_uiRideFilterPopup, &_uiRideSortPopup})
        if (*popup)
            (*popup)->Destroy();
    _preview.reset();
    GrowthMenu::DestroyWidgets();
}

void RideMenuMain::LocateObjects() {
    GrowthMenu::LocateObjects();
    const engine::Vector2 panel = GetInformation().GetPosition();
    const float width = static_cast<float>(UIGlobal::uiScreen->getCoords().getWidth());
    // The place depends on the page, which is why ShowPage calls LocateObjects after each change.
    _preview->SetPlace({panel.x + width, panel.y}, GetPage() == Looks ? lookPlace : ridePlace);
}

void RideMenuMain::StartCloseAnimation() {
    _preview->Hide();
    GrowthMenu::StartCloseAnimation();
}

// Creating the rows

std::string RideMenuMain::GetName(const RideRow& row) const {
    // A row describes either a mount or a look. The look data is also present for mounts, so the
    // mount data has to be tested first.
    return row.rideCharaData ? TextUtil::GetRideCharacterName(*row.rideCharaData, *GetFieldContext().masterDatas)
                             : row.rideLookData->name;
}

std::int32_t RideMenuMain::GetButtonText(const RideRow& ride) const {
    switch (ride.buttonType) {
        case RideButton::Deselect:
            return RideNo::RIDE_MENU_RIDE_LIST_BUTTON_RIDE_ACTIVE;
        case RideButton::Select:
            return RideNo::RIDE_MENU_RIDE_LIST_BUTTON_SELECT;
        case RideButton::Change:
            return RideNo::RIDE_MENU_RIDE_LIST_BUTTON_CHANGE;
        case RideButton::Open:
            return RideNo::RIDE_MENU_RIDE_LIST_BUTTON_OPEN;
        case RideButton::LimitBreak:
            return RideNo::RIDE_MENU_BUTTON_LIMITBREAK;
        default:
            return 0;
    }
}

RideMenuMain::Row RideMenuMain::MakeRow(const RideRow& ride) const {
    // 0 stands for a button type without a text, which must not be looked up as a message.
    const std::int32_t button = GetButtonText(ride);
    // On the limit break page the rows have a button text but no button of their own. There the
    // action starts with the confirm button of the details panel.
    Row row{.tag = ride.tag,
            .name = GetName(ride),
            .explanation = ride.rideLookData->explanation,
            .buttonText = button == 0 ? "" : GetText(button),
            .hasButton = ride.buttonType != RideButton::LimitBreak,
            .isUndo = ride.buttonType == RideButton::Deselect,
            .enabled = ride.enabled,
            .equipped = ride.equipped};
    // A look has no growth and no help, so those members keep their defaults.
    if (!ride.rideCharaData)
        return row;
    row.explanation =
        TextUtil::GetRideCharacterNameAndExplanation(*ride.rideCharaData, *GetFieldContext().masterDatas).explanation;
    row.rank = ride.rideGrowth.rank;
    row.maxRank = ride.rideGrowth.maxRank;
    // A mount that the player doesn't own gets level 0, while its ranks and highest level are
    // still filled in.
    row.level = ride.hasRide ? ride.rideGrowth.level : 0;
    row.maxLevel = ride.rideGrowth.maxLevel;
    row.hasHelp = !ride.rideCharaData->detailExplanation.empty();
    return row;
}

void RideMenuMain::ShowPage(std::int32_t page) {
    if (page == Ride)
        _rides->InitRideDataListForRide();
    else if (page == LimitBreak)
        _rides->InitRideDataListForLimitBreak();
    else if (page == Skin)
        _rides->InitRideDataListForSkin();
    else
        _rides->InitSkinDataList(_lookRideId);
    // The rows are made after the data was set up, so that each tag can be found again by
    // TryGetItemData.
    std::vector<Row> rows;
    for (const RideRow& ride : _rides->GetDataList())
        rows.push_back(MakeRow(ride));

    const bool isLooks = page == Looks;
    LegacyUIMenuWindow& window = GetList().GetWindow();
    const Message& field = GetFieldContext().messageResource->fieldMessage;
    window.SetTitle(GetText(isLooks ? RideNo::RIDE_MENU_SKIN_LIST_TITLE : RideNo::RIDE_MENU_RIDE_LIST_TITLE));
    // The window keeps its buttons between pages, so they are created only once. Later calls just
    // switch their visibility.
    if (window.GetButtonNum() == 0) {
        window.CreateButtons(rideWindowButtons);
        window.SetButton(FilterButton, LegacyUIMenuWindow::ButtonType::Normal,
                         field.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON));
        window.SetButton(SortButton, LegacyUIMenuWindow::ButtonType::Normal,
                         field.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
        window.SetButton(CloseButton, LegacyUIMenuWindow::ButtonType::Cancel,
                         GetFieldContext().messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_CLOSE));
        for (const auto& [button, x] : {std::pair{CloseButton, -170.f}, {FilterButton, 0.f}, {SortButton, 160.f}}) {
            window.SetButtonSize(button, 152);
            window.SetButtonPosition(button, x);
        }
    }
    // The close button is shown only for the looks, and the other two only elsewhere. For the
    // looks, the close button gives true == true and is shown, while the filter button gives true
    // == false and is hidden; on the other pages both results are reversed. SetActive is called
    // only on a change.
    for (const std::int32_t button : {CloseButton, FilterButton, SortButton})
        if (const bool isShown = isLooks == (button == CloseButton); window.GetButton(button).IsActive() != isShown)
            window.GetButton(button).SetActive(isShown);
    SetRows(std::move(rows), GetText(isLooks ? RideNo::RIDE_MENU_SKIN_LIST_EMPTY : RideNo::RIDE_MENU_RIDE_LIST_EMPTY));
    LocateObjects();
}

// Details panel

void RideMenuMain::ShowRow(const Row* row) {
    // The row is null if nothing is selected. The preview is then hidden, so that it doesn't show
    // the previous mount.
    const RideRow* const ride = row ? _rides->TryGetItemData(row->tag) : nullptr;
    if (!ride)
        return _preview->Hide();
    // Without a model in the master data, the preview must be hidden as well, or the last model
    // would stay beside the new name.
    if (const AvatarRideData* const model =
            GetFieldContext().masterDatas->masterAvatarRideData->GetById(ride->rideLookData->avatarLookId))
        _preview->Show(*model);
    else
        _preview->Hide();
    GetInformation().SetName(GetName(*ride));
    if (ride->rideCharaData)
        ShowRide(*ride);
    else
        ShowLook(*ride);
}

// Fills the panel according to the page. The limit break and skin pages return early, so the code
// after them concerns only the page for riding.
void RideMenuMain::ShowRide(const RideRow& ride) {
    UIGrowthInformation& info = GetInformation();
    info.SetStatus(ToStatus(ride.rideGrowth), ride.hasRide);
    if (!ride.hasRide)
        info.HideExpBar();
    if (GetPage() == LimitBreak) {
        info.HideExpBar();
        // GetNextLimitBreak returns changes, not totals, so its result belongs in the difference
        // display next to the current values.
        info.SetDiffStatus(ToStatus(ride.rideGrowth.GetNextLimitBreak(ride.tag, *GetFieldContext().masterDatas)));
        ShowMaterials(ride, RideNo::RIDE_MENU_BUTTON_LIMITBREAK);
        return ShowOnly(UIGrowthInformation::Page::Materials);
    }
    if (GetPage() == Skin) {
        info.HideExpBar();
        info.SetNote(GetText(RideNo::RIDE_MENU_SKIN_INFO_ACTIVE), ride.rideLookData->name);
        return ShowOnly(UIGrowthInformation::Page::Note);
    }
    info.SetSkills(_rides->GetSkills(ride));
    // An owned mount has nothing to pay for, so only its skills are shown. For any other mount,
    // both skills and materials are filled in before ShowSkillsOrMaterials decides between them.
    if (ride.hasRide)
        return ShowOnly(UIGrowthInformation::Page::Skills);
    ShowMaterials(ride, RideNo::RIDE_MENU_BUTTON_RIDE_OPEN);
    ShowSkillsOrMaterials();
}

void RideMenuMain::ShowLook(const RideRow& look) {
    GetInformation().HideStatus();
    // In a look's row, hasRide tells whether the look itself is already opened. Then there is no
    // cost to show.
    if (look.hasRide) {
        GetInformation().SetNote("", GetText(RideNo::RIDE_MENU_SKIN_INFO_OPENED));
        return ShowOnly(UIGrowthInformation::Page::Note);
    }
    ShowMaterials(look, RideNo::RIDE_MENU_BUTTON_SKIN_OPEN);
    ShowOnly(UIGrowthInformation::Page::Materials);
}

void RideMenuMain::ShowMaterials(const RideRow& row, std::int32_t button) {
    const GrowthCost cost = _rides->GetCost(row);
    // The same result selects the text and enables the button, so a button that names the lack of
    // materials can't be pushed.
    const bool hasEnough = cost.HasEnough();
    GetInformation().SetMaterials(cost, *GetFieldContext().masterDatas);
    GetInformation().SetConfirmButton(GetText(hasEnough ? button : RideNo::RIDE_MENU_BUTTON_LACK_OF_MATERIALS),
                                      hasEnough);
}

void RideMenuMain::OnPushedHelp(const Row& row) {
    // Only mounts have a help page, so a look's row is ignored.
    if (const RideRow* const ride = _rides->TryGetItemData(row.tag); ride && ride->rideCharaData)
        GetOverlay().TransitionRideHelp(*ride->rideCharaData);
}

// Returns true as soon as one push was handled. Handling it can rebuild the rows or change the
// page, so no further button is checked in the same call.
bool RideMenuMain::UpdatePage() {
    _preview->Update();
    LegacyUIMenuWindow& window = GetList().GetWindow();
    if (GetInformation().GetConfirmButtonPushedFlag()) {
        // The confirm button acts like the button of the selected row, so both take the same path
        // through OnPushedRow.
        OnPushedRow(GetList().GetRow(GetList().GetSelectedIndex()));
        return true;
    }
    // Hidden buttons are skipped, as the set of visible buttons depends on the page.
    if (window.GetButton(CloseButton).IsActive() && window.GetButton(CloseButton).GetPushedFlag()) {
        CloseInnerPage();
        return true;
    }
    for (const auto& [button, category] :
         {std::pair{FilterButton, SortFilterTypeCategory::Filter}, std::pair{SortButton, SortFilterTypeCategory::Sort}})
        if (window.GetButton(button).IsActive() && window.GetButton(button).GetPushedFlag()) {
            OpenSortFilter(category);
            return true;
        }
    return false;
}

// Sorting and filtering

void RideMenuMain::OpenSortFilter(SortFilterTypeCategory category) {
    const FieldContext& context = GetFieldContext();
    const bool isFilter = category == SortFilterTypeCategory::Filter;
    // A reference to the member, so that the popup created below is kept. Opening it again reuses
    // the same object instead of creating another.
    std::unique_ptr<LegacyUISortFilterRide>& popup = isFilter ? _uiRideFilterPopup : _uiRideSortPopup;
    if (!popup) {
        popup = std::make_unique<LegacyUISortFilterRide>(category,
                                                         UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
                                                         *context.messageResource, *context.uiCreator);
        if (isFilter) {
            popup->CreateFilterText();
        } else {
            popup->CreateSortText();
            // The popup starts with the order that the list already uses.
            popup->SetSelectedIndexByTag(static_cast<std::int32_t>(_rides->GetSortType()));
        }
    }
    // The callback refers to the popup itself, which the member owns, and reads the choice from it
    // when called. The popup must therefore exist until then.
    GetOverlay().OpenSortFilter(*popup, [this, isFilter, &popup = *popup] {
        if (isFilter)
            _rides->SetFilterList(popup.GetFilterData());
        else
            _rides->SetSortType(static_cast<RideSortType>(popup.GetSelectedType()));
        // The new order or filter can put another mount at the selected position or remove the
        // selected one, so the selection is dropped before the rows are rebuilt.
        ForgetSelection();
        ShowPage(GetPage());
    });
}

} // namespace game
