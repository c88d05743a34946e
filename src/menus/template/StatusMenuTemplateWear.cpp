/*
 * Takes a saved set or appearance from the server to the character. AskToWear, Fetch, Check,
 * AskNext, Wear and Mirror form a chain in which several steps go on only after a dialog answer or
 * a server response, so the first call returns long before anything is worn. They share _template
 * and _position, which Fetch fills, and _questions, which Check fills and AskNext uses up.
 * ShowDetail and ShowPreview read _template as well, so they need a Fetch first. The character's
 * equipment changes only in Mirror, once the server has answered.
 */
#include "character/runtime/Character.h"
#include "core/const/ChatTypes.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/equip/StatusMenuEquipment.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuMain.h"
#include "menus/status/StatusMenuUI.h"
#include "menus/template/EquipTemplateCheck.h"
#include "menus/template/LegacyUIEquipTemplateDetailItemList.h"
#include "menus/template/StatusMenuTemplate.h"
#include "menus/template/UIAvatarTemplatePreview.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>

namespace game {
namespace {

using WearNo = StatusMenuMsgNo;
using TemplateEntries = std::vector<EquipTemplate2Parameter>;

// Adds the wardrobe items of a set to the character's inventory, in case the wardrobe's lists haven't arrived yet.
void KnowDresserItems(const TemplateEntries& entries, CharacterInventory& inventory) {
    // The index of an entry is also its equipment slot, so empty entries are skipped rather than
    // removed.
    for (std::size_t i = 0; i < entries.size(); ++i) {
        if (entries[i].itemUniqueId == 0 || entries[i].inventType != InventoryType::Dresser)
            continue;
        const auto item = std::make_shared<UniqueItemData>();
        item->FromPacket(entries[i].itemData);
        // GetIds looks items up by the entry's ID, so the new item has to carry that same ID.
        item->uniqueId = entries[i].itemUniqueId;
        inventory.AddTemporaryDresser(static_cast<EquipsIndex>(i), item);
    }
}

// Returns one ID per entry, with 0 for a slot that is empty or whose item FindItem can't find. For
// example, IDs 11, 0 and 13 become 11, 0 and 0 if item 13 is missing.
std::vector<std::int64_t> GetIds(const TemplateEntries& entries, const StatusMenuContext& context) {
    std::vector<std::int64_t> ids(entries.size());
    for (std::size_t i = 0; i < entries.size(); ++i)
        if (context.FindItem(entries[i].itemUniqueId, static_cast<EquipsIndex>(i)))
            ids[i] = entries[i].itemUniqueId;
    return ids;
}

void PutOn(EquipData& worn, const TemplateEntries& entries, const StatusMenuContext& context) {
    std::vector<std::int64_t> ids = GetIds(entries, context);
    // Keeps the number of slots in `worn` unchanged. Surplus entries are cut off and missing ones
    // become 0, so a short set still clears the remaining slots instead of leaving old items in
    // them.
    ids.resize(worn.itemUniqueIds.size());
    worn.itemUniqueIds = std::move(ids);
}

} // namespace

void StatusMenuTemplate::Fetch(std::int32_t position, std::function<void()> use) {
    // The menu can also show a partner, whose sets are requested from a different source than the
    // player's.
    const bool isPlayer = _menuContext.GetCharacterData().id == _menuContext.fieldContext.saveData->GetPlayer().id;
    _menuContext.fieldContext.sendBuffer->SendEquipTemplate(
        position, isPlayer ? EquipTemplateSaveSource::Player : EquipTemplateSaveSource::Partner,
        _kind == Kind::Equip ? EquipTemplateType::MainSub : EquipTemplateType::Avatar);
    Wait([this, position, use = std::move(use)](const EquipTemplateEvent& event) {
        // A response without a set gives an empty one, so _template is never null when `use` runs.
        _template = std::make_unique<EquipTemplate>(event.Template.value_or(EquipTemplate()));
        // Has to come before `use`, which may look up the set's items in the inventory.
        KnowDresserItems(_template->AvatarEquips2, _menuContext.GetCharacterData().inventory);
        _position = position;
        use();
    });
}

void StatusMenuTemplate::ShowDetail() {
    auto& detail = _menuUi.uiEquipTemplateDetail;
    // The panel is created the first time it's needed and then reused with new contents.
    if (!detail)
        detail = std::make_unique<LegacyUIEquipTemplateDetailItemList>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU).getTransform(), _menuContext);
    _menuUi.LocateObjects();
    detail->UpdateItemList(*_template);
    GetWindow().StartCloseAnimation();
    detail->StartOpenAnimation();
}

void StatusMenuTemplate::ShowPreview() {
    _menuUi.uiAvatarTemplatePreview = std::make_unique<UIAvatarTemplatePreview>(_menuContext, _template->AvatarEquips2);
    // Destroying the preview also makes the real character visible again, so this callback is what
    // ends the preview.
    _menuMain.Cover([this] { _menuUi.uiAvatarTemplatePreview.reset(); });
}

void StatusMenuTemplate::AskToWear(const Row& row) {
    // Positions count from 0 but are displayed from 1, so the row with index 0 is called number 1.
    const std::string text = TextUtil::Replace(
        _menuContext.GetText(ChooseText(WearNo::EQUIP_TEMPLATE_CONFIRM_EXECUTE_EQUIP_TEMPLATE_MESSAGE,
                                        WearNo::AVATAR_TEMPLATE_CONFIRM_EXECUTE_AVATAR_TEMPLATE_MESSAGE)),
        std::to_string(row.allIndex + 1), row.name, ListSkills(row.skillIds));
    // The position is copied into the callback because `row` is a reference that may no longer be
    // valid when the player answers. Nothing is requested from the server unless the answer is
    // yes.
    _menuMain.ShowConfirm(_menuContext.GetText(WearNo::EQUIP_TEMPLATE_CONFIRM_EXECUTE_EQUIP_TEMPLATE_TITLE), text,
                          [this, position = row.allIndex](bool yes) {
                              if (yes)
                                  Fetch(position, [this] { Check(); });
                          });
}

// Warns the player about each item that can't be worn as saved. If they confirm all warnings, the remaining items are
// equipped.
void StatusMenuTemplate::Check() {
    // _position must be an index into _rows here, since the access isn't checked.
    EquipTemplateCheck check(_menuContext, *_template, _rows[static_cast<std::size_t>(_position)]);
    _questions = _kind == Kind::Equip ? check.CheckEquipment() : check.CheckLook();
    // AskNext takes prompts from the back. Prompts A, B, C are stored as C, B, A, so the player
    // still sees A first.
    std::ranges::reverse(_questions);
    AskNext();
}

void StatusMenuTemplate::AskNext() {
    // Reached at once if there was nothing to warn about, otherwise after the last yes. With two
    // prompts, the third call gets here.
    if (_questions.empty())
        return Wear();
    // This must be a copy, because pop_back destroys the element before the dialog uses its text.
    const auto [title, text] = _questions.back();
    _questions.pop_back();
    // A no ends the chain. Prompts that are left over do no harm, as Check replaces the whole list
    // next time.
    _menuMain.ShowConfirm(_menuContext.GetText(title), text, [this](bool yes) {
        if (yes)
            AskNext();
    });
}

void StatusMenuTemplate::Wear() {
    const bool isPlayer = _menuContext.GetCharacterData().id == _menuContext.fieldContext.saveData->GetPlayer().id;
    const std::int32_t jobId = _rows[static_cast<std::size_t>(_position)].jobId;
    // If the map forbids changing to the set's job, 0 is sent in place of the job ID.
    const bool bringsJob =
        EquipTemplateCheck::GetJobChangeState(_menuContext, jobId) != Row::JobChangeState::DisableByMap;
    _menuContext.fieldContext.sendBuffer->SendApplyEquipTemplate(
        _position, isPlayer ? EquipTemplateSaveSource::Player : EquipTemplateSaveSource::Partner,
        _kind == Kind::Equip ? EquipTemplateType::MainSub : EquipTemplateType::Avatar, bringsJob ? jobId : 0);
    Wait([this](const EquipTemplateEvent& event) { Mirror(event); });
}

// Applies the equipment change from the server's response to the player's local data.
void StatusMenuTemplate::Mirror(const EquipTemplateEvent& event) {
    // Without a set in the response, local data stays as it is and the list is shown again.
    if (!event.Template)
        return ShowList();
    const EquipTemplate& set = *event.Template;
    // Must precede PutOn and GetIds, which write 0 for any item they can't find.
    KnowDresserItems(set.AvatarEquips2, _menuContext.GetCharacterData().inventory);
    StatusMenuEquipment& equipment = _menuMain.GetEquipment();
    equipment.RestoreEquipData();
    CharacterStatus& status = _menuContext.GetStatus();
    // Both values are copied now because they are compared with the new state at the end, and
    // ChangeJob and PutOn overwrite the originals.
    const EquipData looks = status.avatarData;
    const std::int32_t level = status.growth.baseLevel;
    if (event.ChangeJob)
        ChangeJob(*event.ChangeJob);
    Inventory& inventory = _menuContext.fieldContext.userData->inventory;
    // An item is in either the bag or the warehouse; the warehouse is tried only if the bag didn't
    // accept the change.
    for (const ItemDataPacketParameter& item : event.ChangeItem)
        if (!inventory.bag.ChangeItem(item))
            inventory.warehouse.ChangeItem(item);
    // An appearance skips this block and changes only avatarData, whereas an equipment set changes
    // both.
    if (_kind == Kind::Equip) {
        PutOn(status.equipData, set.MainEquips2, _menuContext);
        status.subEquipData.itemUniqueIds = GetIds(set.SubEquips2, _menuContext);
        // The set's skills go into the first deck, which also becomes the current one. A set
        // without skills leaves the decks alone, as does a character that has no deck.
        if (set.SkillDeck && !set.SkillDeck->empty() && !status.statusSkill.skillDecks.empty()) {
            status.statusSkill.currentSkillDeckIndex = 0;
            status.statusSkill.skillDecks[0].skillIds = *set.SkillDeck;
        }
    }
    PutOn(status.avatarData, set.AvatarEquips2, _menuContext);
    equipment.SelectCharacter();
    if (Character& character = *_menuContext.currentCharacter; status.growth.baseLevel != level)
        character.SetHitPoint(character.maxHitPoint); // like the server, which heals a character whose level changes
    _menuMain.LoadModel();
    // wornCallBack must be set before a set can be worn, as calling an empty std::function throws
    // an exception.
    wornCallBack();
    ShowList();
    const auto isTakenOff = [&](EquipsIndex slot) {
        return looks.GetItemUniqueId(slot) != 0 && status.equipData.GetItemUniqueId(slot) == 0;
    };
    if (_kind == Kind::Equip && (isTakenOff(EquipsIndex::MainWeapon) || isTakenOff(EquipsIndex::SubWeapon)))
        ShowMessage(WearNo::EQUIP_TEMPLATE_POPUP_NOTICE_TITLE,
                    _menuContext.GetText(WearNo::EQUIP_TEMPLATE_POPUP_NOTICE_MSG_REMOVE));
}

void StatusMenuTemplate::ChangeJob(const JobChangeParameter& change) {
    const FieldContext& context = _menuContext.fieldContext;
    // An unknown job ID returns before anything has been modified.
    const JobData* const job = context.masterDatas->masterJobData->GetById(change.jobId);
    if (!job)
        return;
    CharacterStatus& status = _menuContext.GetStatus();
    const auto log = [&](std::int32_t text, const std::string& news) {
        context.uiLogWindowController->AddSystemLogMessage(
            ChatCategory::JobChange, TextUtil::Replace(context.messageResource->fieldMessage.GetMessage(text),
                                                       _menuContext.GetCharacterData().name, news));
    };
    // Copied before FromPacket overwrites the values, so that the loop below can tell which ones
    // changed.
    const CharacterStatusBaseParameter before = status.baseParameter;
    status.growth.FromPacket(change);
    status.baseParameter.FromPacket(change.baseParameter);
    status.jobData.updateJobList = true;
    constexpr std::pair<std::int32_t CharacterStatusBaseParameter::*, std::int32_t> values[] = {
        {&CharacterStatusBaseParameter::life, FieldMsgNo::FIELD_MSG_CHATLOG_LIFE_UP},
        {&CharacterStatusBaseParameter::power, FieldMsgNo::FIELD_MSG_CHATLOG_POWER_UP},
        {&CharacterStatusBaseParameter::vitality, FieldMsgNo::FIELD_MSG_CHATLOG_VITALITY_UP},
        {&CharacterStatusBaseParameter::magicPower, FieldMsgNo::FIELD_MSG_CHATLOG_MAGIC_POWER_UP},
        {&CharacterStatusBaseParameter::magicVitality, FieldMsgNo::FIELD_MSG_CHATLOG_MAGIC_VITALITY_UP}};
    // Logs each value that differs, whether it rose or fell, and gives the new total rather than
    // the difference: going from 120 to 135 logs 135.
    for (const auto& [value, text] : values)
        if (status.baseParameter.*value != before.*value)
            log(text, std::to_string(status.baseParameter.*value));
    log(FieldMsgNo::FIELD_MSG_CHATLOG_CHANGE_JOB, job->jobName);
    // Runs last because the calculation has to see the new growth and base values. The set's own
    // items aren't on yet; Mirror puts them on afterwards.
    status.CalculateParameterAll(*context.masterDatas, *context.saveData, context.userData->inventory,
                                 *context.gameConfigData);
}

} // namespace game
