/*
 * Puts a saved set on the character shown in the menu, and lets looks be tried on first.
 * AskToWear() confirms, Fetch() loads the set into _template and _position, Check() gathers doubts
 * in _questions, AskNext() puts them to the player, and Wear() sends the request. Mirror() then
 * copies the server's answer into the local status. Trying on uses the same Fetch() but changes
 * just the local looks, which TakeOff() undoes. The steps run as callbacks and rely on what
 * earlier ones stored in the object.
 */
#include "core/const/ChatTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/skill/MasterWeaponFamilyRelationData.h"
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
#include "menus/template/LegacyUIEquipTemplateDetailItemList.h"
#include "menus/template/StatusMenuStateTemplate.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>
#include <map>

namespace game {
namespace {

using WearNo = StatusMenuMsgNo;
using TemplateEntries = std::vector<EquipTemplate2Parameter>;

// The position in this table is the slot number, so its order must follow EquipsIndex. Add() uses
// an empty name for a slot past the end.
constexpr std::int32_t slotWords[] = { // by EquipsIndex
    WearNo::EQUIP_TEMPLATE_DETAIL_RIGHT_ARM_TITLE, WearNo::EQUIP_TEMPLATE_DETAIL_LEFT_ARM_TITLE,
    WearNo::EQUIP_TEMPLATE_DETAIL_HEAD_TITLE,      WearNo::EQUIP_TEMPLATE_DETAIL_TOP_TITLE,
    WearNo::EQUIP_TEMPLATE_DETAIL_BOTTOM_TITLE,    WearNo::EQUIP_TEMPLATE_DETAIL_ACCE1_TITLE,
    WearNo::EQUIP_TEMPLATE_DETAIL_ACCE2_TITLE,     WearNo::EQUIP_TEMPLATE_DETAIL_ACCE3_TITLE};

// What will stay off, by who wears it; 0 for what is gone.
class Conflicts {
public:
    explicit Conflicts(const StatusMenuContext& context) : _context(context) {}

    void Check(const TemplateEntries& entries, ItemEquipType type) {
        for (std::size_t i = 0; i < entries.size(); ++i) {
            // An id of 0 is an empty slot. Dresser items are passed over too; those among the
            // looks are brought along by KnowDresserItems().
            const std::int64_t id = entries[i].itemUniqueId;
            if (id == 0 || entries[i].inventType == InventoryType::Dresser)
                continue;
            if (!_context.FindItem(id, static_cast<EquipsIndex>(i))) {
                Add(0, i, type);
                continue;
            }
            ItemEquipType wornAs{};
            std::int32_t index = 0;
            const std::int32_t wearer = _context.fieldContext.saveData->GetEquipCharacterId(id, wornAs, index);
            // An item on this same character is a conflict only when it would cross between looks
            // and real equipment. Worn as Avatar and saved as Equip gives true != false, so it is
            // listed; worn as SubEquip and saved as Equip gives false != false, so it is not.
            const bool isOwn = wearer == _context.GetCharacterData().id;
            if (wearer != 0 && (!isOwn || (wornAs == ItemEquipType::Avatar) != (type == ItemEquipType::Avatar)))
                Add(wearer, i, type);
        }
    }
    const std::map<std::int32_t, std::string>& GetTexts() const { return _texts; }

private:
    void Add(std::int32_t wearer, std::size_t slot, ItemEquipType type) {
        const std::string name =
            type == ItemEquipType::SubEquip
                ? TextUtil::Replace(_context.GetText(WearNo::EQUIP_TEMPLATE_PARTS_SUB_SLOT), std::to_string(slot + 1))
            : slot < std::size(slotWords) ? _context.GetText(slotWords[slot])
                                          : "";
        // A wearer seen for the first time gets an empty text here, which is why no line break
        // precedes the first slot.
        std::string& text = _texts[wearer];
        text.append(text.empty() ? "" : "\n")
            .append(TextUtil::Replace(_context.GetText(WearNo::EQUIP_TEMPLATE_PARTS_LIST), name));
    }

    const StatusMenuContext& _context;
    // Holds one text per wearer id. The map keeps the ids sorted, which fixes the order in which
    // Check() adds its questions.
    std::map<std::int32_t, std::string> _texts;
};

const ItemData* GetSavedItem(const TemplateEntries& entries, EquipsIndex slot, const MasterDatas& masterDatas) {
    // Goes by the item data saved in the set and not by the inventory, so the item is known even
    // if the character no longer has it. An empty slot or one past the end gives null.
    const auto i = static_cast<std::size_t>(slot);
    return i < entries.size() && entries[i].itemUniqueId != 0
               ? masterDatas.masterItemData->GetById(entries[i].itemData.itemId)
               : nullptr;
}

// Whether its weapons and the job are right for all of its skills.
bool CanUseSkills(const EquipTemplate& set, std::int32_t jobId, const MasterDatas& masterDatas) {
    const ItemData* const weapons[] = {GetSavedItem(set.MainEquips2, EquipsIndex::MainWeapon, masterDatas),
                                       GetSavedItem(set.MainEquips2, EquipsIndex::SubWeapon, masterDatas)};
    // A skill without master data passes. Otherwise the job must fit, and then a weaponLimit of 0
    // asks for no weapon, while another value needs one of the two weapons to fit. With both hands
    // empty such a skill fails.
    const auto canUse = [&](std::int32_t id) {
        const SkillData* const skill = masterDatas.masterSkillData->GetById(id);
        if (skill && !masterDatas.masterJobFamilyRelationData->CheckUsableJob(skill->jobLimit, jobId))
            return false;
        return !skill || skill->weaponLimit == 0 || std::ranges::any_of(weapons, [&](const ItemData* weapon) {
            return weapon && masterDatas.masterWeaponFamilyRelationData->CheckUsableWeapon(skill->weaponLimit,
                                                                                           weapon->itemCategory);
        });
    };
    return !set.SkillDeck || std::ranges::all_of(*set.SkillDeck, canUse);
}

// What is worn from the wardrobe comes with the set, as the wardrobe's lists may not be there.
void KnowDresserItems(const TemplateEntries& entries, CharacterInventory& inventory) {
    for (std::size_t i = 0; i < entries.size(); ++i) {
        if (entries[i].itemUniqueId == 0 || entries[i].inventType != InventoryType::Dresser)
            continue;
        const auto item = std::make_shared<UniqueItemData>();
        item->FromPacket(entries[i].itemData);
        // FindItem() is later asked for the item by this id and slot, so this has to run before
        // PutOn().
        item->uniqueId = entries[i].itemUniqueId;
        inventory.AddTemporaryDresser(static_cast<EquipsIndex>(i), item);
    }
}

std::vector<std::int64_t> GetIds(const TemplateEntries& entries, const StatusMenuContext& context) {
    // Starts as zeros, so an item that isn't found leaves an empty slot and the others keep their
    // places: 11, 12, 13 with 12 missing become 11, 0, 13.
    std::vector<std::int64_t> ids(entries.size());
    for (std::size_t i = 0; i < entries.size(); ++i)
        if (context.FindItem(entries[i].itemUniqueId, static_cast<EquipsIndex>(i)))
            ids[i] = entries[i].itemUniqueId;
    return ids;
}

void PutOn(EquipData& worn, const TemplateEntries& entries, const StatusMenuContext& context) {
    std::vector<std::int64_t> ids = GetIds(entries, context);
    // Keeps the character's number of slots: a shorter set is filled up with 0, a longer one is
    // cut. With 3 entries and 8 slots the last 5 end up empty.
    ids.resize(worn.itemUniqueIds.size());
    worn.itemUniqueIds = std::move(ids);
}

} // namespace

// Asks the server for the set at this position and runs use when it is there. _template and
// _position are written together on arrival, so they describe the same set.
void StatusMenuStateTemplate::Fetch(std::int32_t position, std::function<void()> use) {
    const bool isPlayer = _menuContext.GetCharacterData().id == _menuContext.fieldContext.saveData->GetPlayer().id;
    _menuContext.fieldContext.sendBuffer->SendEquipTemplate(
        position, isPlayer ? EquipTemplateSaveSource::Player : EquipTemplateSaveSource::Partner,
        _kind == Kind::Equip ? EquipTemplateType::MainSub : EquipTemplateType::Avatar);
    Wait([this, position, use = std::move(use)](const EquipTemplateEvent& event) {
        // An answer without a template becomes an empty one, so use() can dereference _template
        // without a test.
        _template = std::make_unique<EquipTemplate>(event.Template.value_or(EquipTemplate()));
        KnowDresserItems(_template->AvatarEquips2, _menuContext.GetCharacterData().inventory);
        _position = position;
        use();
    });
}

void StatusMenuStateTemplate::ShowDetail() {
    auto& detail = _menuUi.uiEquipTemplateDetail;
    if (!detail)
        detail = std::make_unique<LegacyUIEquipTemplateDetailItemList>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), _menuContext);
    detail->UpdateItemList(*_template);
    GetWindow().StartCloseAnimation();
    detail->StartOpenAnimation();
}

void StatusMenuStateTemplate::AskToWear(const Row& row) {
    const std::string text = TextUtil::Replace(
        _menuContext.GetText(ChooseText(WearNo::EQUIP_TEMPLATE_CONFIRM_EXECUTE_EQUIP_TEMPLATE_MESSAGE,
                                        WearNo::AVATAR_TEMPLATE_CONFIRM_EXECUTE_AVATAR_TEMPLATE_MESSAGE)),
        std::to_string(row.allIndex + 1), row.name, ListSkills(row.skillIds));
    // Only the position is captured, by value, as the row is a reference that may be gone when the
    // answer comes.
    _menuMain.Ask(_menuContext.GetText(WearNo::EQUIP_TEMPLATE_CONFIRM_EXECUTE_EQUIP_TEMPLATE_TITLE), text,
                  [this, position = row.allIndex](bool yes) {
                      if (yes)
                          Fetch(position, [this] { Check(); });
                  });
}

// What can't be worn as it was saved doesn't keep the player from wearing the rest.
void StatusMenuStateTemplate::Check() {
    // Looks being tried on have overwritten avatarData, so they are taken back before the set is
    // checked.
    TakeOff();
    // Questions may be left from an earlier round that the player ended with a no.
    _questions.clear();
    Conflicts conflicts(_menuContext);
    if (_kind == Kind::Avatar) {
        conflicts.Check(_template->AvatarEquips2, ItemEquipType::Avatar);
    } else {
        conflicts.Check(_template->MainEquips2, ItemEquipType::Equip);
        conflicts.Check(_template->SubEquips2, ItemEquipType::SubEquip);
        if (!CanUseSkills(*_template, GetJobToWear(), *_menuContext.fieldContext.masterDatas))
            _questions.emplace_back(WearNo::EQUIP_TEMPLATE_CONFIRM_NOT_COMPATIBLE_TITLE,
                                    _menuContext.GetText(WearNo::EQUIP_TEMPLATE_CONFIRM_NOT_COMPATIBLE_MESSAGE));
    }
    // Each wearer gets one question that lists all its slots. An id without character data gets
    // the wording for lost items, which takes no name.
    for (const auto& [wearer, slots] : conflicts.GetTexts()) {
        const CharacterData* const character = _menuContext.fieldContext.saveData->GetCharacterData(wearer);
        if (character)
            _questions.emplace_back(
                WearNo::EQUIP_TEMPLATE_CONFIRM_CONFLICT_TITLE,
                TextUtil::Replace(_menuContext.GetText(ChooseText(WearNo::EQUIP_TEMPLATE_CONFIRM_CONFLICT_MSG,
                                                                  WearNo::AVATAR_TEMPLATE_CONFIRM_CONFLICT_MSG)),
                                  character->name, slots));
        else
            _questions.emplace_back(
                WearNo::EQUIP_TEMPLATE_CONFIRM_LOST_TITLE,
                TextUtil::Replace(_menuContext.GetText(ChooseText(WearNo::EQUIP_TEMPLATE_CONFIRM_LOST_MSG,
                                                                  WearNo::AVATAR_TEMPLATE_CONFIRM_LOST_MSG)),
                                  slots));
    }
    AskNext();
}

// The player's own character takes up the job that was saved; any other one keeps its own.
std::int32_t StatusMenuStateTemplate::GetJobToWear() const {
    const CharacterStatus& status = _menuContext.GetStatus();
    const std::int32_t saved = _template->JobId ? _template->JobId->Value : 0;
    const bool isPlayer = _menuContext.GetCharacterData().id == _menuContext.fieldContext.saveData->GetPlayer().id;
    // Falls back to the current job if the character doesn't have the saved one. Check() uses the
    // result for the skill test; Wear() sends the row's job instead.
    return isPlayer && status.jobData.HasJob(saved) ? saved : status.growth.jobId;
}

void StatusMenuStateTemplate::AskNext() {
    if (_questions.empty())
        return Wear();
    // Copied before pop_back() destroys the entry. Taking from the back reverses the order of
    // Check(): if it added the skills question, then wearer 0, then wearer 7, the player is asked
    // about 7, then 0, then the skills.
    const auto [title, text] = _questions.back();
    _questions.pop_back();
    // A no ends the round: nothing is sent, and the rest of the list stays until Check() clears
    // it.
    _menuMain.Ask(_menuContext.GetText(title), text, [this](bool yes) {
        if (yes)
            AskNext();
    });
}

void StatusMenuStateTemplate::Wear() {
    const bool isPlayer = _menuContext.GetCharacterData().id == _menuContext.fieldContext.saveData->GetPlayer().id;
    // _position comes from Fetch() and also serves as the index into _rows, so the rows must still
    // be in the server's order.
    _menuContext.fieldContext.sendBuffer->SendApplyEquipTemplate(
        _position, isPlayer ? EquipTemplateSaveSource::Player : EquipTemplateSaveSource::Partner,
        _kind == Kind::Equip ? EquipTemplateType::MainSub : EquipTemplateType::Avatar,
        _rows[static_cast<std::size_t>(_position)].jobId);
    Wait([this](const EquipTemplateEvent& event) { Mirror(event); });
}

// The server has dressed the character; the answer says how.
void StatusMenuStateTemplate::Mirror(const EquipTemplateEvent& event) {
    if (!event.Template)
        return ShowList();
    const EquipTemplate& set = *event.Template;
    // Registered first, because PutOn() drops ids that FindItem() doesn't know.
    KnowDresserItems(set.AvatarEquips2, _menuContext.GetCharacterData().inventory);
    StatusMenuEquipment& equipment = _menuMain.GetEquipment();
    equipment.RestoreEquipData();
    CharacterStatus& status = _menuContext.GetStatus();
    // A copy, since avatarData is overwritten below and the old looks are needed afterwards to
    // tell what came off. Taken after RestoreEquipData(), so tried-on looks don't count.
    const EquipData looks = status.avatarData;
    if (event.ChangeJob)
        ChangeJob(*event.ChangeJob);
    if (_kind == Kind::Equip) {
        PutOn(status.equipData, set.MainEquips2, _menuContext);
        status.subEquipData.itemUniqueIds = GetIds(set.SubEquips2, _menuContext);
        // The set's skills go into deck 0, which becomes the current one. A missing or empty deck
        // changes nothing, and a character without decks has no index 0 to write to.
        if (set.SkillDeck && !set.SkillDeck->empty() && !status.statusSkill.skillDecks.empty()) {
            status.statusSkill.currentSkillDeckIndex = 0;
            status.statusSkill.skillDecks[0].skillIds = *set.SkillDeck;
        }
    }
    PutOn(status.avatarData, set.AvatarEquips2, _menuContext);
    // Follows the last write to the status, so that the equipment and the model are built from the
    // new items.
    equipment.SelectCharacter();
    _menuMain.LoadModel();
    ShowList();
    // True for a slot that showed an item before and is empty now: 41 to 0 counts, 41 to 42
    // doesn't.
    const auto isTakenOff = [&](EquipsIndex slot) {
        return looks.GetItemUniqueId(slot) != 0 && status.avatarData.GetItemUniqueId(slot) == 0;
    };
    if (_kind == Kind::Equip && (isTakenOff(EquipsIndex::MainWeapon) || isTakenOff(EquipsIndex::SubWeapon)))
        Tell(WearNo::EQUIP_TEMPLATE_POPUP_NOTICE_TITLE,
             _menuContext.GetText(WearNo::EQUIP_TEMPLATE_POPUP_NOTICE_MSG_REMOVE));
}

void StatusMenuStateTemplate::ChangeJob(const JobChangeParameter& change) {
    const FieldContext& context = _menuContext.fieldContext;
    // The log needs the job's name, and a job without master data leaves the status unchanged.
    const JobData* const job = context.masterDatas->masterJobData->GetById(change.jobId);
    if (!job)
        return;
    CharacterStatus& status = _menuContext.GetStatus();
    const auto log = [&](std::int32_t text, const std::string& news) {
        context.uiLogWindowController->AddSystemLogMessage(
            ChatCategory::JobChange, TextUtil::Replace(context.messageResource->fieldMessage.GetMessage(text),
                                                       _menuContext.GetCharacterData().name, news));
    };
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
    // Reports the values that differ, and gives the new value, not the difference: power going
    // from 20 to 23 is logged as 23.
    for (const auto& [value, text] : values)
        if (status.baseParameter.*value != before.*value)
            log(text, std::to_string(status.baseParameter.*value));
    log(FieldMsgNo::FIELD_MSG_CHATLOG_CHANGE_JOB, job->jobName);
    // Comes last, so that it works from the new growth and base values.
    status.CalculateParameterAll(*context.masterDatas, *context.saveData, context.userData->inventory,
                                 *context.gameConfigData);
}

// Looks are tried on

void StatusMenuStateTemplate::TryOnSelected() {
    // No selection counts as -1, the value _triedOn has when nothing is tried on, so one
    // comparison covers both cases.
    const Row* const row = GetWindow().GetSelectedData();
    const std::int32_t selected = row ? row->allIndex : -1;
    if (selected == _triedOn)
        return;
    TakeOff();
    if (selected < 0)
        return;
    // Set before the answer is there, so that further calls for the same row don't send the
    // request again. It has to follow TakeOff(), which resets it to -1.
    _triedOn = selected;
    Fetch(selected, [this] {
        PutOn(_menuContext.GetStatus().avatarData, _template->AvatarEquips2, _menuContext);
        _menuMain.LoadModel();
    });
}

void StatusMenuStateTemplate::TakeOff() {
    // Lets callers use this without a test of their own, and spares a reload of the model when
    // nothing is tried on.
    if (_triedOn < 0)
        return;
    _triedOn = -1;
    _menuMain.GetEquipment().RestoreEquipData();
    _menuMain.LoadModel();
}

} // namespace game
