/*
 * Runs the rune menu of one character, with a page for unlocking and equipping runes and one for
 * limit breaks. A pushed row leads through checks and, where needed, a confirmation to a request
 * in the send buffer; the answer comes back in OnRecvRuneEvent, which rebuilds the page from the
 * player's data. The rune list itself may have to be requested first, and IsReady holds the menu
 * back until that is answered. Rows carry just the rune's ID, from which GetRune gets the current
 * state again.
 */
#include "menus/rune/RuneMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/RuneMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneLimitBreakData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/RuneMessages.h"
#include "ui/panel/UICanvasList.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

namespace game {
namespace {

using RuneNo = RuneMsgNo;
using Worn = UIRuneItemData::EquipState;

// Used for the current growth as well as for the difference that a limit break would make.
UIGrowthStatus ToStatus(const RuneGrowth& growth) {
    return {.limitBreakCount = growth.limitBreakCount,
            .level = growth.level,
            .maxLevel = growth.maxLevel,
            .exp = growth.exp,
            .nextExp = growth.nextExp};
}

} // namespace

RuneMenuMain::RuneMenuMain()
    : GrowthMenu(
          {.messages = &FieldMessageResource::runeMessage,
           .levelText = RuneNo::RUNE_MENU_RUNE_LIST_LV,
           .row =
               {.lineX = 48, .lineWidth = 392, .nameX = 108, .levelTextX = -91, .levelX = -52, .isLevelTextLeft = true},
           .texts = {.firstStatus = RuneNo::RUNE_MENU_STATUS_LIMITBREAK,
                     .add = RuneNo::RUNE_MENU_STATUS_ADD,
                     .skills = RuneNo::RUNE_MENU_SKILL_LIST_TITLE,
                     .materials = RuneNo::RUNE_MENU_MATERIAL_TITLE,
                     .change = RuneNo::RUNE_MENU_BUTTON_CHANGE},
           .information = {.canvas = UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU,
                           .firstStatus = {122, 202},
                           .statusTitleWidth = 110,
                           .statusValueX = 24,
                           .skillsY = -160,
                           .materialsY = -160,
                           .materialsHeight = 170}}) {}
// Destroy has to run here, while this class's overrides still exist; during the base class's
// destructor, virtual calls no longer reach them.
RuneMenuMain::~RuneMenuMain() { Destroy(); }

void RuneMenuMain::Start(const FieldContext& fieldContext, std::int32_t characterId) {
    // Takes the input type from the player's saved settings.
    Start(fieldContext, characterId, fieldContext.saveData->configData.GetInputControlType());
}

void RuneMenuMain::Start(const FieldContext& fieldContext, std::int32_t characterId, InputControlType control) {
    const Message& texts = fieldContext.messageResource->runeMessage;
    _characterId = characterId;
    // MakeRow's callers and GetRune read _runes, so it is created before the base class starts the
    // menu.
    _runes.emplace(*fieldContext.masterDatas, *fieldContext.userData, characterId);
    std::vector<SideMenuButtonData> pages{
        {Rune, SideMenuIcon::General, texts.GetMessage(RuneNo::RUNE_MENU_SIDE_MENU_RUNE)}};
    // Without this network version the menu has just the Rune page, so no limit break request can
    // be started from it.
    if (fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::RuneLimitBreakVer))
        pages.push_back({LimitBreak, SideMenuIcon::General, texts.GetMessage(RuneNo::RUNE_MENU_SIDE_MENU_LIMITBREAK)});
    GrowthMenu::Start(fieldContext, control, std::move(pages));
    // A list that is already up to date needs no request, and IsReady is true right away.
    if (!fieldContext.userData->runeList.IsSyncRequired())
        return;
    fieldContext.sendBuffer->SendRuneGetRuneListReq();
    // Hidden again by OnRecvRuneEvent when the list arrives or is refused.
    fieldContext.connectingIcon->Show();
}

// A refusal counts as ready too, so that ShowPage gets its turn and can tell the player.
bool RuneMenuMain::IsReady() { return _isListRefused || !GetFieldContext().userData->runeList.IsSyncRequired(); }

// List and details of the runes

RuneMenuMain::Row RuneMenuMain::MakeRow(const UIRuneItemData& rune) const {
    // The page decides first: on the limit break page, even a worn rune gets the limit break
    // button. On the other page, a rune that isn't owned offers unlocking, one worn by this
    // character offers removal, and any other owned rune offers the change.
    const std::int32_t button = GetPage() == LimitBreak       ? RuneNo::RUNE_MENU_RUNE_LIST_BUTTON_LIMITBREAK
                                : !rune.isHave                ? RuneNo::RUNE_MENU_RUNE_LIST_BUTTON_OPEN
                                : rune.equipState == Worn::My ? RuneNo::RUNE_MENU_RUNE_LIST_BUTTON_REMOVE_EQUIP
                                                              : RuneNo::RUNE_MENU_RUNE_LIST_BUTTON_CHANGE;
    return {.tag = rune.runeData->id,
            .name = rune.runeData->name,
            .explanation = rune.runeData->explanation,
            .buttonText = GetText(button),
            .isUndo = button == RuneNo::RUNE_MENU_RUNE_LIST_BUTTON_REMOVE_EQUIP,
            .level = rune.isHave ? rune.growth.level : 0,
            .maxLevel = rune.growth.maxLevel,
            .enabled = rune.isHave};
}

void RuneMenuMain::ShowPage(std::int32_t page) {
    // There are no runes to list after a refusal, so the message takes the place of the page, and
    // closing it closes the menu.
    if (_isListRefused)
        return ShowMessage(GetText(RuneNo::RUNE_ALERT_TITLE_DISABLE_RUNE_MENU),
                           GetText(RuneNo::RUNE_ALERT_MESSAGE_DISABLE_RUNE_MENU), [this] { Close(); });
    const bool isLimitBreak = page == LimitBreak;
    std::vector<Row> rows;
    for (const UIRuneItemData& rune : isLimitBreak ? _runes->GetListForLimitBreak() : _runes->GetListForRune())
        rows.push_back(MakeRow(rune));
    GetList().GetWindow().SetTitle(GetText(RuneNo::RUNE_MENU_RUNE_LIST_TITLE));
    SetRows(std::move(rows),
            GetText(isLimitBreak ? RuneNo::RUNE_MENU_RUNE_LIMIT_BREAK_LIST_EMPTY : RuneNo::RUNE_MENU_RUNE_LIST_EMPTY));
}

UIRuneItemData RuneMenuMain::GetRune(std::int32_t tag) const {
    // The tag must be the ID of an existing master record, which holds for the rows from MakeRow.
    // The item is looked up anew so that it reflects the player's data after the latest response.
    return _runes->GetItem(*GetFieldContext().masterDatas->masterRuneData->GetById(tag));
}

std::optional<GrowthCost> RuneMenuMain::GetCost(const UIRuneItemData& rune) const {
    // Ownership alone selects the kind of cost, regardless of the page. The result can be empty,
    // which callers must check before they use it.
    return rune.isHave ? _runes->CreateMaterialDataForRuneLimitBreak(rune)
                       : _runes->CreateMaterialDataForRuneOpen(rune);
}

void RuneMenuMain::ShowRow(const Row* row) {
    // Without a selected row, the details are left as they are.
    if (!row)
        return;
    const UIRuneItemData rune = GetRune(row->tag);
    const std::optional<GrowthCost> cost = GetCost(rune);
    const MasterDatas& masterDatas = *GetFieldContext().masterDatas;
    UIGrowthInformation& info = GetInformation();
    info.SetName(rune.runeData->name);
    info.SetPicture(TextUtil::GetJobImageFileName(rune.runeData->displayJobId));
    info.SetStatus(ToStatus(rune.growth), rune.isHave);
    info.SetSkills(_runes->GetSkills(rune));
    // The cast to the base class gives both branches the same type. A rune without a cost gets an
    // empty list of materials.
    info.SetMaterials(cost ? static_cast<const UINpcShopItemData&>(*cost) : UINpcShopItemData(), masterDatas);
    // Shows what the next limit break adds. If it raises the count from 2 to 3 and the maximum
    // level from 30 to 40, the differences are 1 and 10; level and experience are copied
    // unchanged, so they don't differ.
    if (const RuneLimitBreakData* const next = _runes->GetNextLimitBreak(rune); next && GetPage() == LimitBreak) {
        RuneGrowth raised = rune.growth;
        raised.limitBreakCount = next->limitBreakCount;
        raised.maxLevel = next->maxLevel;
        info.SetDiffStatus(ToStatus(raised.Subtract(rune.growth)));
    }
    // For an owned rune, GetCost returns the cost of a limit break, which doesn't belong on this
    // page, so only the skills are shown.
    if (GetPage() == Rune && rune.isHave)
        ShowOnly(UIGrowthInformation::Page::Skills);
    else
        ShowSkillsOrMaterials();
}

// Unlocking, limit breaks and equipping

std::vector<ItemUniqueIdWithStackParameter> RuneMenuMain::GetCostItems(const GrowthCost& cost) const {
    std::vector<ItemUniqueIdWithStackParameter> items;
    // Both arrays share their index, and entries without item data are skipped. Entries A, null, B
    // with counts 3, 0, 5 become two items: 3 of A and 5 of B.
    for (std::size_t i = 0; i < cost.costItemDatas.size(); ++i)
        if (cost.costItemDatas[i]) {
            items.emplace_back().ItemUniqueId = GetUniqueId(cost.costItemDatas[i]->id);
            items.back().Stack = cost.costItemNums[i];
        }
    return items;
}

void RuneMenuMain::OnPushedRow(const Row& row) {
    const UIRuneItemData rune = GetRune(row.tag);
    const bool isWorn = rune.equipState == Worn::My;
    // Pushing a worn rune takes it off only on the Rune page; on the other page it starts a limit
    // break and gets the normal sound.
    const bool takesOff = GetPage() == Rune && isWorn;
    SoundManager::PlaySE(takesOff ? SoundConstant::SE_UI_SCREEN_CANCEL : SoundConstant::SE_UI_SCREEN_OK);
    // Tested before ownership and equipment, neither of which affects what a push does on this
    // page.
    if (GetPage() == LimitBreak)
        return BreakLimit(rune);
    if (!rune.isHave)
        return OpenRune(rune);
    // The change may happen only after a popup is answered, so the lambda holds copies of the ID
    // and the state rather than references to the row.
    AskForUnsetDualWeapon(isWorn ? RuneNo::RUNE_ALERT_MESSAGE_DUAL_WEAPON_REMOVE_EQUIP_CONFIRM
                                 : RuneNo::RUNE_ALERT_MESSAGE_DUAL_WEAPON_CHANGE_CONFIRM,
                          [this, id = row.tag, isWorn] { ChangeEquip(id, !isWorn); });
}

void RuneMenuMain::OpenRune(const UIRuneItemData& rune) {
    const std::optional<GrowthCost> cost = GetCost(rune);
    // A missing cost is treated like missing materials, so nothing can be unlocked without a known
    // price.
    if (!cost || !cost->HasEnough())
        return ShowMessage("", GetText(RuneNo::RUNE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_RUNE_OPEN));
    AskForCost(GetText(RuneNo::RUNE_POPUP_TITLE_RUNE_OPEN),
               TextUtil::Replace(GetText(RuneNo::RUNE_POPUP_CONFIRM_RUNE_OPEN),
                                 cost->GetText(GetText(RuneNo::RUNE_MENU_MATERIAL_ZELL_COST),
                                               GetText(RuneNo::RUNE_MENU_MATERIAL_ITEM_COST)),
                                 rune.runeData->name),
               TradeType::None, *cost, [this, id = rune.runeData->id, cost = *cost] {
                   // The cost is captured by value because it is needed after OpenRune has
                   // returned. The unique IDs are looked up only now, from the player's items at
                   // the time of sending.
                   GetFieldContext().sendBuffer->SendRuneOpenRuneReq(id, GetCostItems(cost));
               });
}

void RuneMenuMain::BreakLimit(const UIRuneItemData& rune) {
    // This is the limit break cost only because the rune is owned; for any other, GetCost would
    // return the price of unlocking it.
    const std::optional<GrowthCost> cost = GetCost(rune);
    if (!cost || !cost->HasEnough())
        return ShowMessage("", GetText(RuneNo::RUNE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_LIMITBREAK));
    AskForCost(GetText(RuneNo::RUNE_POPUP_TITLE_RUNE_LIMITBREAK),
               TextUtil::Replace(GetText(RuneNo::RUNE_POPUP_CONFIRM_LIMITBREAK),
                                 cost->GetText(GetText(RuneNo::RUNE_MENU_MATERIAL_ZELL_COST),
                                               GetText(RuneNo::RUNE_MENU_MATERIAL_ITEM_COST)),
                                 rune.runeData->name),
               TradeType::None, *cost, [this, id = rune.runeData->id, cost = *cost] {
                   GetFieldContext().sendBuffer->SendRuneLimitBreakReq(id, GetCostItems(cost));
               });
}

void RuneMenuMain::AskForUnsetDualWeapon(std::int32_t message, const std::function<void()>& change) {
    const FieldContext& context = GetFieldContext();
    const CharacterStatus* const status = context.saveData->GetCharacterStatus(_characterId);
    // Asks only if the character has dual weapons equipped, and no more once the player has agreed
    // in this menu. Without a status there is nothing to check, and the change goes ahead.
    if (_unsetDualWeapon || !status ||
        !CharacterStatusUtil::IsDualWeaponEquipped(*status, *context.masterDatas, *context.userData))
        return change();
    // The lambda copies the function, since the reference parameter may be gone when the player
    // answers. The flag is set only on agreement, so a declined popup appears again next time.
    GetOverlay().ShowPopupYesNo(GetText(RuneNo::RUNE_ALERT_TITLE_DUAL_WEAPON_UNSET), GetText(message), [this, change] {
        _unsetDualWeapon = true;
        change();
    });
}

void RuneMenuMain::ChangeEquip(std::int32_t runeId, bool equip) {
    if (equip)
        GetFieldContext().sendBuffer->SendRuneEquipRuneReq(runeId, _characterId);
    else
        GetFieldContext().sendBuffer->SendRuneRemoveEquipRuneReq(runeId, _characterId);
    // OnRecvRuneEvent drops the answer unless EndConnection returns true, so the connection is
    // started together with the request.
    GetOverlay().StartConnection();
}

// Server communication. FieldNetworkReceiver has already stored the response in the player's data.

void RuneMenuMain::OnRecvEvent(const EventPacketBase& event) { Receive<&RuneMenuMain::OnRecvRuneEvent>(event); }

void RuneMenuMain::OnRecvRuneEvent(const RuneEvent& event) {
    // Handled before EndConnection, because Start requests the list with the connecting icon alone
    // and without a connection in the overlay.
    if (event.Operation == RuneOperationCode::GetRuneList) {
        _isListRefused = event.Result != RuneResult::Success;
        return GetFieldContext().connectingIcon->Hide();
    }
    // UseRune is tested first, so that such an event doesn't end the connection of a request from
    // this menu.
    if (event.Operation == RuneOperationCode::UseRune || !EndConnection())
        return;
    const std::int32_t alert = GetAlert(event.Operation, event.Result);
    // The message names the first rune of the event. Without one, or with an unknown ID, the name
    // is replaced by an empty text.
    const RuneData* const rune =
        event.Runes.empty() ? nullptr : GetFieldContext().masterDatas->masterRuneData->GetById(event.Runes[0].RuneId);
    // The page is rebuilt after failures too, and before the message, so that the list behind it
    // already shows the current data.
    ShowPage(GetPage());
    if (alert != 0)
        ShowMessage("", TextUtil::Replace(GetText(alert), rune ? rune->name : ""));
}

// Returns a message ID, or 0 for no message. Operations other than unlocking and limit breaks are
// about equipment.
std::int32_t RuneMenuMain::GetAlert(RuneOperationCode operation, RuneResult result) const {
    const bool isOpen = operation == RuneOperationCode::OpenRune, isLimit = operation == RuneOperationCode::LimitBreak;
    switch (result) {
        case RuneResult::Success:
            // Equipping and removing succeed silently; the rebuilt list shows the change.
            return isOpen    ? RuneNo::RUNE_POPUP_MESSAGE_RUNE_OPEN_DONE
                   : isLimit ? RuneNo::RUNE_POPUP_MESSAGE_LIMITBREAK_DONE
                             : 0;
        // These three results share one text per operation. Whatever is not an unlock, a limit
        // break or EquipRune gets the text for removal.
        case RuneResult::Failure:
        case RuneResult::Equipped:
        case RuneResult::Locked:
            return isOpen                                      ? RuneNo::RUNE_ALERT_MESSAGE_RUNE_OPEN_FAILED
                   : isLimit                                   ? RuneNo::RUNE_ALERT_MESSAGE_LIMITBREAK_FAILED
                   : operation == RuneOperationCode::EquipRune ? RuneNo::RUNE_ALERT_MESSAGE_RUNE_EQUIP_FAILED
                                                               : RuneNo::RUNE_ALERT_MESSAGE_RUNE_REMOVE_EQUIP_FAILED;
        case RuneResult::NotFoundRuneId:
            return RuneNo::RUNE_ALERT_MESSAGE_RUNE_NOT_FOUND;
        // Only unlocking and limit breaks have a cost, so for other operations this result and the
        // next give no message.
        case RuneResult::NotHaveCostItem:
            return isOpen    ? RuneNo::RUNE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_RUNE_OPEN
                   : isLimit ? RuneNo::RUNE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_LIMITBREAK
                             : 0;
        case RuneResult::NotHaveCostZell:
            return isOpen    ? RuneNo::RUNE_ALERT_MESSAGE_LACK_OF_ZELL_FOR_RUNE_OPEN
                   : isLimit ? RuneNo::RUNE_ALERT_MESSAGE_LACK_OF_ZELL_FOR_LIMITBREAK
                             : 0;
        case RuneResult::AlreadyOpenRune:
            return isOpen ? RuneNo::RUNE_ALERT_MESSAGE_ALREADY_RUNE_OPENED : 0;
        // An unknown result shows no message, but OnRecvRuneEvent has still ended the connection
        // and rebuilt the page.
        default:
            return 0;
    }
}

} // namespace game
