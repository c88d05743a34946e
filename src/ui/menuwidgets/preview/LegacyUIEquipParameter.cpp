/*
 * Builds a window with one fixed column of seven status rows and an optional second column of up
 * to ten rows for recycle abilities and core slots. The constructor creates all the rows once.
 * SetStatus then only changes their texts and calls LocateObjects, which sizes the window and
 * hides the rows of the second column that the item doesn't need. GetRecycleAbility and
 * GetItemSlot turn the item into title and value pairs without touching any widget, so they can be
 * called without a window.
 */
#include "ui/menuwidgets/preview/LegacyUIEquipParameter.h"

#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/player/item/ItemBag.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using ImageType = LegacyUIRawImage::ImageType;
using PassiveStatus = LegacyUIEquipParameter::PassiveStatus;
using RecycleNo = EquipRecycleMenuMsgNo;
using SlotNo = EquipSlotMenuMsgNo;

// Row 0 lies 70 above the centre of the unextended window and each further row 30 lower, so the
// seventh is at 70 - 6 * 30 = -110.
constexpr float width = 290, widthWithPassives = 550, height = 260;
constexpr float rowDistance = 30, firstRow = 70;
// The order has to match StatusType and the values array in SetStatus, because all three are
// combined by index. The number of titles is also the number of rows that fit before LocateObjects
// makes the window higher.
constexpr std::int32_t titles[] = {BlackSmithMsgNo::LV,       BlackSmithMsgNo::LV_LIMIT,  BlackSmithMsgNo::HP,
                                   BlackSmithMsgNo::ATK,      BlackSmithMsgNo::MAGIC_ATK, BlackSmithMsgNo::DEF,
                                   BlackSmithMsgNo::MAGIC_DEF};

// Looks up the same id in two tables. An ability with a custom entry is put together from the name
// of its passive category and the value of its effect; one without is described by its effect
// alone. Id 0 stands for an unused slot and gets the message for an empty one. Missing master data
// leaves out its part of the text instead of failing.
std::string GetAbilityText(std::int32_t abilityId, const FieldMessageResource& message,
                           const MasterDatas& masterDatas) {
    if (abilityId == 0)
        return message.equipRecycleMessage.GetMessage(RecycleNo::ABILITY_LIST_ITEM_ABILITY_EMPTY);
    const AbilityEffectData* const effect = masterDatas.masterAbilityEffectData->GetById(abilityId);
    const auto* const custom = masterDatas.masterEquipRecycleCustomAbilityData->GetById(abilityId);
    if (!custom)
        return effect ? TextUtil::GetAbilityEffectName(*effect, message.statusMenuMessage) : "";
    const auto* const passive = masterDatas.masterEquipRecyclePassiveData->GetById(custom->abilityCategoryId);
    return (passive ? passive->name : "") +
           (effect ? TextUtil::GetAbillityEffectValue(*effect, message.statusMenuMessage) : "");
}

} // namespace

// Creates every row in advance, so that showing another item never has to create or destroy
// widgets. The message resource is kept by reference and has to outlive this object.
LegacyUIEquipParameter::LegacyUIEquipParameter(engine::RectTransform& parent, const FieldMessageResource& message,
                                               const LegacyUICreator& uiCreator)
    : LegacyUIObjectBase(parent, "StatusWindow"), _message(message), _windowImage(ImageType::NinePatch, uiCreator) {
    SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    _windowImage.SetParent(GetTransform());
    _windowImage.SetPart(UIPreset::GetCommonTexture(), 968, 328, 56, 72);
    _windowImage.SetNinePatchBorder(24, 40, 24, 24);
    _windowTitleText = CustomTextExtension::Place(
        uiCreator.CreateText(), _windowImage.GetRectTransform(),
        {.size = {264, 22}, .alignment = engine::TextAnchor::MiddleCenter, .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    _windowTitleText->SetOutlineEnabled(true);
    _windowTitleText->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    for (const std::int32_t title : titles) {
        // The reference is only used before the next emplace_back, which may move the rows. These
        // titles are set just once, as they are the same for each item.
        const Row& row = _statusItems.emplace_back(CreateRow(200, false, uiCreator));
        row.title->SetText(message.blacksmithMessage.GetMessage(title));
        CustomTextExtension::FitScaleByTextWidth(*row.title);
    }
    // SetStatus relies on these ten rows, five for abilities and five for slots: it limits each
    // list to its maximum and then uses the combined index without another check.
    for (std::size_t i = 0; i < RecycleAbilityMax + EquipSlotMax; ++i)
        _passiveItems.push_back(CreateRow(264, true, uiCreator));
    // A count of 0 hides the second column until SetStatus has something to put there.
    LocateObjects(0);
}

LegacyUIEquipParameter::Row LegacyUIEquipParameter::CreateRow(float baseWidth, bool isPassive,
                                                              const LegacyUICreator& uiCreator) const {
    engine::RectTransform& window = _windowImage.GetRectTransform();
    Row row{{ImageType::NinePatch, uiCreator}, {ImageType::NinePatch, uiCreator}, {}, {}};
    row.baseImage.SetParent(window);
    row.baseImage.SetPart(UIPreset::GetCommonTexture(), 832, 328, 16, 24);
    row.baseImage.SetNinePatchBorder(0, 0, 8, 0);
    row.baseImage.SetSize(baseWidth, 40);
    row.titleImage.SetParent(window);
    row.titleImage.SetPart(UIPreset::GetCommonTexture(), 800, 328, 24, 24);
    row.titleImage.SetNinePatchBorder(8, 0, 8, 0);
    row.titleImage.SetSize(90, 40);
    // The base plate is moved to index 0 last, which pushes the title plate to index 1. The title
    // plate is thus drawn over the base plate of its own row, and both stay behind the texts.
    for (const LegacyUIRawImage* plate : {&row.titleImage, &row.baseImage})
        plate->GetRectTransform().SetSiblingIndex(0); // draw the plate behind the rows above, which it overlaps
    const LabelLayout layout{
        .size = {66, 22}, .alignment = engine::TextAnchor::MiddleCenter, .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE};
    row.title = CustomTextExtension::Place(uiCreator.CreateText(), window, layout);
    LabelLayout valueLayout = layout;
    valueLayout.size = {176, 22};
    // With the pivot at the left edge, the x position is where the text begins. Names of different
    // lengths therefore line up, also after their scale was reduced to fit.
    if (isPassive) {
        valueLayout.pivot = {0, 0.5f};
        valueLayout.alignment = engine::TextAnchor::MiddleLeft;
    }
    row.value = CustomTextExtension::Place(uiCreator.CreateText(), window, valueLayout);
    return row;
}

// Adjusts the size of the window: it is wider if there is a second column, and higher if that has more than seven rows.
void LegacyUIEquipParameter::LocateObjects(std::size_t passiveCount) {
    // Taking the maximum first keeps the unsigned subtraction from wrapping when there are fewer
    // than seven passive rows. Ten rows give 30 * (10 - 7) = 90 more, so the window becomes 350
    // high; seven or fewer give 0.
    const float more = rowDistance * static_cast<float>(std::max(passiveCount, std::size(titles)) - std::size(titles));
    const float half = more / 2;
    const bool hasPassives = passiveCount > 0;
    SetSize(hasPassives ? widthWithPassives : width, height + more);
    _windowImage.SetSize(GetSize().x, GetSize().y);
    // The window moves down by half of the extra height while its contents move up by the same
    // amount. The title hence stays at -10 - half + half + 110 = 100, however many rows follow.
    _windowImage.SetPosition(hasPassives ? -120 : -60, -10 - half);
    _windowTitleText->SetPosition(0, half + 110);
    const float statusX = hasPassives ? -140 : 0, passiveX = 127;
    for (std::size_t i = 0; i < _statusItems.size(); ++i) {
        Row& row = _statusItems[i];
        const float y = half + firstRow - rowDistance * static_cast<float>(i);
        row.baseImage.SetPosition(statusX + 12, y);
        row.titleImage.SetPosition(statusX - 70, y);
        row.title->SetPosition(statusX - 70, y);
        row.value->SetPosition(statusX + 20, y);
    }
    for (std::size_t i = 0; i < _passiveItems.size(); ++i) {
        Row& row = _passiveItems[i];
        const float y = half + firstRow - rowDistance * static_cast<float>(i);
        row.baseImage.SetPosition(passiveX, y);
        row.titleImage.SetPosition(passiveX - 95, y);
        row.title->SetPosition(passiveX - 96, y);
        row.value->SetPosition(passiveX - 50, y);
        // Rows past the count are switched off but keep the texts of an earlier item, so all four
        // parts of a row have to be switched together.
        row.baseImage.SetActive(i < passiveCount);
        row.titleImage.SetActive(i < passiveCount);
        row.title->SetActive(i < passiveCount);
        row.value->SetActive(i < passiveCount);
    }
}

// Fills both columns from the item and then lays out the window again. It can be called repeatedly
// for different items, since each call overwrites every row that it leaves visible.
void LegacyUIEquipParameter::SetStatus(const ItemData& master, const UniqueItemData& item, const ItemBag& bag,
                                       const MasterDatas& masterDatas) {
    const CharacterStatusEquipParameter status = CharacterStatusUtil::GetEquipLevelupState(item, masterDatas);
    const RarityBaseData* const rarity = masterDatas.masterRarityBaseData->GetById(master.rareRank);
    // Same order as StatusType. Without rarity data the level limit is shown as 0.
    const std::int32_t values[] = {item.buildup,       rarity ? rarity->GetItemLevelMax(item.overLimit) : 0,
                                   status.maxHitPoint, status.attack,
                                   status.magicAttack, status.defense,
                                   status.magicDefense};
    // Items whose equipMaxstateId is 0 show the message for missing data in the rows Level and
    // LimitLevel, the first two of the enum. Their other rows show numbers as usual.
    for (std::size_t i = 0; i < Max; ++i)
        _statusItems[i].value->SetText(master.equipMaxstateId == 0 && i <= LimitLevel
                                           ? _message.blacksmithMessage.GetMessage(BlackSmithMsgNo::DATA_EMPTY_MSG)
                                           : std::to_string(values[i]));
    _windowTitleText->SetText(master.name);
    CustomTextExtension::FitScaleByTextWidth(*_windowTitleText);

    std::vector<PassiveStatus> passives = GetRecycleAbility(item, _message, masterDatas);
    // The minimum makes sure that resize can only shorten the list and never appends blank rows.
    passives.resize(std::min(passives.size(), RecycleAbilityMax));
    const std::vector<PassiveStatus> slots = GetItemSlot(item, _message, bag, masterDatas);
    // Slots follow directly after the abilities without a gap. With two abilities and three slots,
    // the slots take the rows 2 to 4, and five rows are visible.
    passives.insert(passives.end(), slots.begin(),
                    slots.begin() + static_cast<std::ptrdiff_t>(std::min(slots.size(), EquipSlotMax)));
    for (std::size_t i = 0; i < passives.size(); ++i) {
        const Row& row = _passiveItems[i];
        row.title->SetText(passives[i].title);
        row.value->SetText(passives[i].value);
        CustomTextExtension::FitScaleByTextWidth(*row.title);
        CustomTextExtension::FitScaleByTextWidth(*row.value);
    }
    // Has to come last, because the number of lines decides which rows are visible and how large
    // the window is.
    LocateObjects(passives.size());
}

// Returns a line for each ability slot used by recycling. Items that were never recycled have abilityBaseNum empty
// slots. If the number of slots can still increase, adds a line that says so.
std::vector<PassiveStatus> LegacyUIEquipParameter::GetRecycleAbility(const UniqueItemData& item,
                                                                     const FieldMessageResource& message,
                                                                     const MasterDatas& masterDatas) {
    const Message& messages = message.equipRecycleMessage;
    const auto* const base = masterDatas.masterEquipRecycleAbilityBaseData->GetById(item.itemId);
    std::vector<PassiveStatus> rows;
    // Skips abilities for which no text was found. The number in the title comes from the index
    // and not from the rows so far, so if the second of three has no text, the lines are still
    // numbered 1 and 3.
    const auto add = [&](std::int32_t index, std::string value) {
        if (!value.empty())
            rows.push_back({TextUtil::Replace(messages.GetMessage(RecycleNo::ABILITY_LIST_ITEM_ABILITY_INDEX),
                                              std::to_string(index + 1)),
                            std::move(value)});
    };
    const bool isRecycled = !item.recycleAbilities.empty();
    // An item with recycle abilities has as many slots as entries in that list. Otherwise the
    // master data decides, and an item unknown to it has no slots and gets no lines.
    const std::int32_t count = isRecycled ? static_cast<std::int32_t>(item.recycleAbilities.size())
                               : base     ? base->abilityBaseNum
                                          : 0;
    // Passing id 0 for an item that was never recycled makes GetAbilityText return the text for an
    // empty slot.
    for (std::int32_t i = 0; i < count; ++i)
        add(i, GetAbilityText(isRecycled ? item.recycleAbilities[static_cast<std::size_t>(i)].abilityId : 0, message,
                              masterDatas));
    // The extra line takes the number after the last slot. With abilityBaseNum 2 and abilityMaxNum
    // 4, an item that was never recycled gets two empty slots and this line as number 3.
    if (base && count < base->abilityMaxNum)
        add(count, messages.GetMessage(RecycleNo::ABILITY_LIST_ENABLE_OVERLIMIT));
    return rows;
}

// Returns a line for each slot. A core that occupies two slots has two lines.
std::vector<PassiveStatus> LegacyUIEquipParameter::GetItemSlot(const UniqueItemData& item,
                                                               const FieldMessageResource& message, const ItemBag& bag,
                                                               const MasterDatas& masterDatas) {
    const Message& messages = message.equipSlotMenuMessage;
    std::vector<PassiveStatus> rows;
    // The limit cuts off a core that would reach past the last slot, so there are never more lines
    // than slots.
    const auto add = [&](std::string value) {
        if (rows.size() < item.itemSlotDatas.size())
            rows.push_back({TextUtil::Replace(messages.GetMessage(SlotNo::EQUIP_SLOT_MENU_MSG_SET_CORE_SLOT_PASSIVE),
                                              std::to_string(rows.size() + 1)),
                            std::move(value)});
    };
    // The number of rows doubles as the index of the next slot, so the loop advances only by the
    // rows it adds. A core in slot 0 that consumes two slots adds two rows, and slot 2 is read
    // next; slot 1 is never looked at.
    while (rows.size() < item.itemSlotDatas.size()) {
        const ItemSlotData& slot = item.itemSlotDatas[rows.size()];
        if (slot.uniqueId == 0) {
            add(messages.GetMessage(slot.opened ? SlotNo::EQUIP_SLOT_MENU_MSG_SET_CORE_OPNED
                                                : SlotNo::EQUIP_SLOT_MENU_MSG_SET_CORE_NO_OPEN));
            continue;
        }
        // A core that is missing in the bag or in the master data is no error. It counts as one
        // slot, and its line says that there is no passive.
        const auto core = bag.GetItemData(slot.uniqueId);
        const ItemData* const master = core ? core->GetItemData(masterDatas) : nullptr;
        const EquipCoreData* const data = master ? masterDatas.masterEquipCoreData->GetById(master->id) : nullptr;
        std::vector<std::string> names;
        if (master)
            names = TextUtil::GetCorePassiveNames(*master, core->buildup, message, masterDatas);
        // Brings the list to one name per occupied slot. For a core with two slots and one
        // passive, the second line gets the message for no passive; surplus names are dropped.
        names.resize(static_cast<std::size_t>(data ? data->GetSlotConsumption() : 1),
                     messages.GetMessage(SlotNo::EQUIP_SLOT_MENU_MSG_SET_CORE_NO_PASSIVE));
        for (std::string& name : names)
            add(std::move(name));
    }
    return rows;
}

} // namespace game
