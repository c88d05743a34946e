/*
 * Fills a panel with one skill's name, level, restrictions, numbers and combo conditions and, in
 * level-up mode, with the gain and the costs of the next level. SetSkillData drives this: the free
 * functions turn master data into message IDs, names and cost lists, and the member functions put
 * them into the widgets. An empty text or a 0 ID means "nothing to show" along that path and ends
 * in a hidden label. Opening and closing run through the window, which calls back into this object
 * to animate the cost list. Update advances the list, the icon and the level-up image, which moves
 * independently of the window.
 */
#include "menus/skill/LegacyUISkillInformation.h"

#include "core/const/msgno/SkillMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/skill/MasterWeaponFamilyRelationData.h"
#include "data/player/item/Inventory.h"
#include "data/player/item/MaterialUtil.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/skill/SkillNumbers.h"
#include "menus/skill/UISkillListData.h"
#include "platform/math/MathHelper.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using SkillInfoNo = SkillMenuMsgNo;

// The length is both the distance to move and the range of the fade, so the speed alone sets the
// duration: 50 / 100 gives half a second.
constexpr float levelUpAnimationLength = 50, levelUpAnimationSpeed = 100; // virtual pixels, virtual pixels per second
constexpr engine::Color gainColor = engine::Color32(90, 158, 255, 255), lossColor = engine::Color32(241, 164, 164, 255);
constexpr engine::Vector2 comboTriggerSize{448, 288};

std::int32_t GetWeaponText(ItemCategory category) { // returns a message ID; 0 for categories without one
    using enum ItemCategory;
    // The categories named here are matched before the range check below, so they keep their own
    // messages wherever they stand in the enum.
    switch (category) {
        case Blade:
            return SkillInfoNo::SKILL_MENU_MSG_INFO_CATEGORY_BLADE;
        case DualWeapon:
            return SkillInfoNo::SKILL_MENU_MSG_INFO_CATEGORY_DUAL_WEAPON;
        case Hands:
            return SkillInfoNo::SKILL_MENU_MSG_INFO_CATEGORY_BARE_HANDS;
        case Shield:
            return SkillInfoNo::SKILL_MENU_MSG_INFO_CATEGORY_SHIELD;
        default:
            // The message IDs from the sword's onward must follow the enum order from Sword to
            // BareHands. A category two places after Sword gets the sword's ID plus 2, so
            // inserting or reordering entries on one side alone would show wrong names.
            return category >= Sword && category <= BareHands
                       ? SkillInfoNo::SKILL_MENU_MSG_INFO_CATEGORY_SWORD + static_cast<std::int32_t>(category) -
                             static_cast<std::int32_t>(Sword)
                       : 0;
    }
}

// The first category with a message stands for the whole weapon family, so the order of the
// relation list decides which one is named. The result is 0 for no limit as well as for a family
// without any message.
std::int32_t FindWeaponText(std::int32_t weaponLimit, const MasterDatas& masterDatas) {
    if (weaponLimit != 0)
        for (const auto& weapon : masterDatas.masterWeaponFamilyRelationData->GetListByWeaponFamilyId(weaponLimit))
            if (const std::int32_t text = GetWeaponText(weapon.itemCategory); text != 0)
                return text;
    return 0;
}

// Takes the name of the first job in the family that has master data and skips relations to
// unknown jobs. No limit and no match both give an empty name, which hides the label.
std::string FindJobName(std::int32_t jobLimit, const MasterDatas& masterDatas) {
    if (jobLimit != 0)
        for (const auto& relation : masterDatas.masterJobFamilyRelationData->GetListByJobFamilyId(jobLimit))
            if (const JobData* const job = masterDatas.masterJobData->GetById(relation.jobId))
                return job->jobName;
    return {};
}

// The three item vectors run in parallel: entry i of each one describes the same material, its
// required number and the number owned. Each pass must therefore push to all three. Gold is kept
// apart from them.
UINpcShopItemData CreateMaterialData(const UISkillListData& row, const MasterDatas& masterDatas,
                                     const Inventory& inventory) {
    const TradeData cost = CreateSkillLevelUpCost(*row.masterData, row.uniqueData.level, 1, masterDatas);
    UINpcShopItemData list;
    list.costGold = cost.gold;
    list.costExistGold = inventory.gold.money;
    for (const auto& item : cost.items) {
        list.costItemDatas.push_back(masterDatas.masterItemData->GetById(item->itemId));
        list.costItemNums.push_back(item->stack);
        list.costExistItemNums.push_back(MaterialUtil::CountFree(item->itemId, inventory.bag));
    }
    return list;
}

} // namespace

// Plate and text share one position; the text is 24 narrower than the plate, which leaves room for
// the border.
LegacyUISkillInformation::Restriction::Restriction(engine::RectTransform& parent, float x,
                                                   const LegacyUICreator& uiCreator)
    : plate(parent,
            {.type = LegacyUIRawImage::ImageType::NinePatch,
             .slot = UIPreset::GetCommonTexture(),
             .part = {144, 328, 40, 40},
             .border = {16, 0, 16, 0},
             .position = {x, 80},
             .size = {198, 40}},
            uiCreator),
      text(CustomTextExtension::Place(uiCreator.CreateText(), parent,
                                      {.position = {x, 80},
                                       .size = {174, 22},
                                       .alignment = engine::TextAnchor::MiddleCenter,
                                       .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {}

// Hiding the plate is enough for empty words, because the text itself then draws nothing. The
// scale is fitted after the text is set, since it depends on the width of the new words.
void LegacyUISkillInformation::Restriction::Show(std::string_view words) {
    plate.SetActive(!words.empty());
    text->SetText(words);
    CustomTextExtension::FitScaleByTextWidth(*text);
}

// The other widgets take the window's transform as their parent during initialization, so _window
// must stay declared before them.
LegacyUISkillInformation::LegacyUISkillInformation(UICanvas& uiCanvas, const FieldMessageResource& message,
                                                   const LegacyUICreator& uiCreator)
    : _message(message),
      _window(uiCanvas, "SkillInfo", 48, uiCreator),
      _lvImage(_window.GetTransform(), false, RectTransformAnchor::Center, {194, 247}, uiCreator),
      _jobLimit(_window.GetTransform(), -62, uiCreator),
      _weaponLimit(_window.GetTransform(), 144, uiCreator),
      _skillValues(_window.GetTransform(), {-100, 158}, message, uiCreator),
      _scrollArea(_window.GetTransform(), message, 4, uiCreator),
      _levelUpImage(_window.GetTransform(),
                    {.slot = UIResource::COMMON_LOCALIZE_2, .part = {512, 264, 368, 56}, .size = {368, 56}},
                    uiCreator) {
    const auto createText = [&](engine::Vector2 position, engine::Vector2 size, engine::Vector2 pivot,
                                engine::TextAnchor alignment) {
        return engine::Ref<CustomText>(CustomTextExtension::Place(uiCreator.CreateText(), _window.GetTransform(),
                                                                  {.position = position,
                                                                   .size = size,
                                                                   .pivot = pivot,
                                                                   .alignment = alignment,
                                                                   .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE}));
    };
    using enum engine::TextAnchor;
    _lvText = createText({160, 245}, {40, 22}, {0.5f, 0.5f}, MiddleCenter);
    // The pivot is the top left corner, so the lines that ShowComboTriggers appends run downwards
    // from y 56.
    _comboTriggerConditionText = createText({-234, 56}, comboTriggerSize, {0, 1}, UpperLeft);
    // This text ends at x 200 and the next one starts at x 210. With opposite pivots and
    // alignments they grow away from each other, and the gap of 10 stays whatever their length.
    _skillLevelupExplanationText = createText({200, 10}, {356, 22}, {1, 0.5f}, MiddleRight);
    _skillLevelupAddText = createText({210, 10}, {90, 22}, {0, 0.5f}, MiddleLeft);
    _lvText->SetText(message.skillMenuMessage.GetMessage(SkillInfoNo::SKILL_MENU_MSG_INFO_LEVEL));
    _window.frame.SetNameBox(-40, 330);
    // The window keeps hold of this object to call UpdateLoopAnimation, so the panel must stay at
    // the same address; the deleted copy constructor ensures that.
    _window.SetLoopObject(this);
    _scrollArea.SetPosition(0, -124);
    _levelUpImage.SetActive(false);
}

void LegacyUISkillInformation::Destroy() {
    _scrollArea.Destroy();
    _window.Destroy();
}

// Control changes with the start of an animation, not its end: the list is enabled while the panel
// is still opening, and disabled as soon as it begins to close.
void LegacyUISkillInformation::StartOpenAnimation() {
    _window.StartOpenAnimation();
    SetEnableControl(true);
}
void LegacyUISkillInformation::StartCloseAnimation() {
    _window.StartCloseAnimation();
    SetEnableControl(false);
}

// Passes an empty name through unchanged instead of filling the message with it, so that callers
// need no check of their own before Restriction::Show.
std::string LegacyUISkillInformation::GetOnlyFor(std::string_view name) const {
    return name.empty()
               ? ""
               : TextUtil::Replace(_message.skillMenuMessage.GetMessage(SkillInfoNo::SKILL_MENU_MSG_INFO_ONLY), name);
}

void LegacyUISkillInformation::SetSkillData(InfoType infoType, const UISkillListData& row,
                                            const MasterDatas& masterDatas, const Inventory& inventory) {
    const SkillData& skill = *row.masterData;
    const std::int32_t level = row.uniqueData.level;
    const bool isLevelUp = infoType == InfoType::LevelUp;
    _window.frame.SetName(skill.name);
    // The height follows the mode, not whether a next level exists, so the panel keeps its size
    // when the skill reaches its last level.
    _window.frame.SetBottomHeight(isLevelUp ? 312 : 48);
    _lvImage.SetLevel(level, row.levelMax);
    const std::int32_t weapon = FindWeaponText(skill.weaponLimit, masterDatas);
    // 0 is only a marker here, so it must not be looked up as a message.
    _weaponLimit.Show(weapon != 0 ? GetOnlyFor(_message.skillMenuMessage.GetMessage(weapon)) : "");
    _jobLimit.Show(GetOnlyFor(FindJobName(skill.jobLimit, masterDatas)));
    _skillValues.Show(skill, level);
    ShowComboTriggers(row, masterDatas);
    // With a maximum of 10, level 9 still shows a next level, while level 10 hides both level-up
    // texts even in level-up mode.
    const bool hasNext = isLevelUp && level < row.levelMax;
    _skillLevelupExplanationText->SetActive(hasNext);
    _skillLevelupAddText->SetActive(hasNext);
    _scrollArea.SetActive(isLevelUp);
    if (hasNext)
        ShowNextLevel(row);
    // The list is updated in every case: without a next level it receives empty data, so that the
    // costs of a previously shown skill don't remain.
    _scrollArea.UpdateItemList(hasNext ? CreateMaterialData(row, masterDatas, inventory) : UINpcShopItemData(),
                               masterDatas);
}

// Writes a heading, then one line per pair of a preceding skill and the trigger it leads to. Two
// triggers with two and one known predecessors give three lines; IDs without master data are
// skipped.
void LegacyUISkillInformation::ShowComboTriggers(const UISkillListData& row, const MasterDatas& masterDatas) {
    const Message& texts = _message.skillMenuMessage;
    std::string words = texts.GetMessage(SkillInfoNo::SKILL_MENU_MSG_INFO_TRIGGER_CONDITION);
    for (const SkillData* const trigger : row.comboTrigger)
        for (const std::int32_t id : trigger->matchComboTrigger)
            if (const SkillData* const before = masterDatas.masterSkillData->GetById(id))
                words +=
                    "\n" + TextUtil::Replace(texts.GetMessage(SkillInfoNo::SKILL_MENU_MSG_INFO_TRIGGER_CONDITION_ORDER),
                                             before->name, trigger->name);
    _comboTriggerConditionText->SetActive(!row.comboTrigger.empty());
    _comboTriggerConditionText->SetText(words);
}

// Expects a level below the maximum, which SetSkillData checks before the call.
void LegacyUISkillInformation::ShowNextLevel(const UISkillListData& row) {
    const Message& texts = _message.skillMenuMessage;
    const std::int32_t now = row.masterData->GetDamageRate(row.uniqueData.level),
                       then = row.masterData->GetDamageRate(MathHelper::SafeAdd(row.uniqueData.level, 1));
    _skillLevelupExplanationText->SetText(TextUtil::Replace(
        texts.GetMessage(SkillInfoNo::SKILL_MENU_MSG_INFO_LEVELUP_EXPLANATION), FormatTenths(now), FormatTenths(then)));
    // A rate going from 1050 to 1100 formats the difference of 50 and wraps it in the "add"
    // message. A drop shows the formatted negative difference alone, and an equal rate clears the
    // text, so its color doesn't matter then.
    const std::string change = FormatTenths(then - now);
    _skillLevelupAddText->SetText(
        then > now   ? TextUtil::Replace(texts.GetMessage(SkillInfoNo::SKILL_MENU_MSG_INFO_LEVELUP_ADD), change)
        : then < now ? change
                     : "");
    _skillLevelupAddText->SetColor(then > now ? gainColor : lossColor);
}

// Level-up animation

void LegacyUISkillInformation::StartLevelUpAnimation() {
    // Calling this during a running animation starts it over from the full distance.
    _levelUpAnimation = levelUpAnimationLength;
    _levelUpImage.SetActive(true);
}

void LegacyUISkillInformation::UpdateLevelUpAnimation() {
    if (_levelUpAnimation <= 0)
        return;
    // Stopping at 0 keeps a long frame from producing a negative alpha or overshooting the end
    // position, and lets the check above end the animation.
    _levelUpAnimation = std::max(_levelUpAnimation - levelUpAnimationSpeed * engine::Time::GetDelta(), 0.f);
    _levelUpImage.SetAlphaColor(_levelUpAnimation / levelUpAnimationLength);
    // The image rises as the distance shrinks: with 50 left it is at y 120 and opaque, with 25 at
    // y 145 and half transparent, and with 0 at y 170 and hidden.
    _levelUpImage.SetPosition(0, 170 - _levelUpAnimation);
    _levelUpImage.SetActive(_levelUpAnimation > 0);
}

// The level-up animation subtracts the frame time on each call, so updating twice in a frame would
// double its speed.
void LegacyUISkillInformation::Update() {
    _scrollArea.Update();
    _skillValues.Update();
    UpdateLevelUpAnimation();
}

} // namespace game
