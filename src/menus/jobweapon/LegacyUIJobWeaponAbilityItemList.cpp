/*
 * Fills one window with four kinds of ability lists: the groups, the abilities of a group, a job's
 * unique ability, and the abilities of a weapon. Each public method turns its data into rows of
 * ready texts and flags, and ShowRows puts them into the window with a title and a description.
 * The card then draws a row without knowing which list it belongs to. A chosen row goes back to
 * the menu through pointerUpCallBack, which gets the ability stored in the row.
 */
#include "menus/jobweapon/LegacyUIJobWeaponAbilityItemList.h"

#include "core/const/msgno/JobWeaponMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using AbilityNo = JobWeaponMsgNo;

} // namespace

LegacyUIJobWeaponAbilityItem::LegacyUIJobWeaponAbilityItem(engine::RectTransform& parent,
                                                           const LegacyUICreator& uiCreator)
    : LegacyUIJobWeaponCard(parent, uiCreator),
      _enableText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                             {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Right,
                                              .position = {-77, 58},
                                              .size = {66, 22},
                                              .alignment = engine::TextAnchor::MiddleCenter,
                                              .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK})) {
    _nameText->GetRectTransform().SetSizeDelta({352, 22});
}

// Shows buttonText in one of two places: on the button, or as plain text where the button would
// be. Cards can be given a new row, so both places are set each time, or the text or button of the
// previous row would remain. The enable flag changes just the colour here; a greyed row still
// shows its button.
void LegacyUIJobWeaponAbilityItem::SetData(const UIJobWeaponAbilityRow& row) {
    SetTexts(row.name, row.explanation);
    if (row.hasButton)
        _button.Show(row.buttonText);
    else
        _button.Hide();
    _enableText->SetText(row.hasButton ? "" : row.buttonText);
    SetColor(row.enable ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR);
}

LegacyUIJobWeaponAbilityItemList::LegacyUIJobWeaponAbilityItemList(UICanvas& uiCanvas, const FieldContext& context)
    : LegacyUIListWindow(uiCanvas, *context.uiCreator),
      _context(context),
      _windowTopUnder(GetWindow().GetTransform(),
                      {.type = LegacyUIRawImage::ImageType::NinePatch,
                       .slot = UIPreset::GetCommonTexture(),
                       .part = {512, 216, 104, 64},
                       .border = {48, 32, 48, 30},
                       .anchor = RectTransformAnchor::Top,
                       .position = {0, -110},
                       .size = {552, 100}},
                      *context.uiCreator),
      _description(CustomTextExtension::Place(context.uiCreator->CreateText(), GetWindow().GetTransform(),
                                              {.position = {-240, 210},
                                               .size = {480, 22},
                                               .pivot = {0, 0.5f},
                                               .alignment = engine::TextAnchor::MiddleLeft,
                                               .fontSize = UIGlobal::FONTSIZE_BIT_SMALL,
                                               .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    LegacyUIMenuWindow& window = GetWindow();
    window.CreateButtons(1);
    window.SetButton(0, LegacyUIMenuWindow::ButtonType::Cancel, GetText(AbilityNo::JOBWEAPON_MENU_BACK_BUTTON));
    window.SetButtonSize(0, 152);
    window.SetButtonPosition(0, -160);
    // Unwraps the row, so that the menu deals with abilities alone. pointerUpCallBack is tested at
    // the time of the press, because the menu may set it after construction or leave it empty.
    onChosen = [this](const UIJobWeaponAbilityRow& row) {
        if (pointerUpCallBack)
            pointerUpCallBack(row.ability);
    };
}

bool LegacyUIJobWeaponAbilityItemList::GetIsBackButtonPushedFlag() const {
    const LegacyUIRawImageButton& button = GetWindow().GetButton(0);
    return button.GetPushedFlag();
}

const std::string& LegacyUIJobWeaponAbilityItemList::GetText(std::int32_t number) const {
    return _context.messageResource->jobWeaponMessage.GetMessage(number);
}

std::string LegacyUIJobWeaponAbilityItemList::GetGroupTitle(JobWeaponAbilityGroup group) const {
    return TextUtil::Replace(GetText(AbilityNo::JOBWEAPON_MENU_PASSIVE_GROUP),
                             UIJobWeaponAbilityDataList::GetGroupName(group, *_context.messageResource));
}

// Looks up the effects with the lowest and highest value for this ability and job, and inserts
// their texts in that order. For the values 1 and 5, the text receives "1" and then "5". If the
// effect data or either value is missing, the result is empty, so that half a range is never
// shown.
std::string LegacyUIJobWeaponAbilityItemList::GetRangeText(const UIJobWeaponAbilityData& ability) const {
    const MasterDatas& masters = *_context.masterDatas;
    const auto* const effect =
        masters.masterJobWeaponPassiveEffectData->GetByJobIdAndCategoryId(ability.jobId, ability.id);
    if (!effect)
        return "";
    const auto getValue = [&](std::int32_t id) {
        return UIJobWeaponAbilityDataList::GetValueText(id, masters, *_context.messageResource);
    };
    const std::string least = getValue(effect->minPassiveId), most = getValue(effect->maxPassiveId);
    return least.empty() || most.empty()
               ? ""
               : TextUtil::Replace(GetText(AbilityNo::JOBWEAPON_MENU_ITEM_PARAMETER_RANGE), least, most);
}

// Common last step of the lists. The rows are replaced before the empty text and the cursor are
// handled, since both depend on the new rows. The title is passed as finished text, because some
// callers insert a name into it, while the description is a message number.
void LegacyUIJobWeaponAbilityItemList::ShowRows(std::vector<UIJobWeaponAbilityRow> rows, std::string_view title,
                                                std::int32_t description) {
    GetWindow().SetTitle(title);
    _description->SetText(GetText(description));
    SetRows(std::move(rows));
    ShowEmptyText(GetText(AbilityNo::JOBWEAPON_MENU_LIST_EMPTY), *_context.uiCreator);
    SetListViewDefaultSelectCursorAndScroll();
}

void LegacyUIJobWeaponAbilityItemList::ShowGroups() {
    // Covers the abilities in the master data, not those of a weapon, so the groups look the same
    // for every weapon.
    const UIJobWeaponAbilityDataList all(*_context.masterDatas);
    std::vector<UIJobWeaponAbilityRow> rows;
    for (const JobWeaponAbilityGroup group :
         {JobWeaponAbilityGroup::A, JobWeaponAbilityGroup::B, JobWeaponAbilityGroup::C}) {
        // Lists the group's abilities one per line. The line break goes before each name except
        // the first, so abilities X and Y give two lines with no blank one at the end.
        std::string names;
        for (const UIJobWeaponAbilityData& ability : all.GetJobWeaponAbilityDataList(group))
            names += (names.empty() ? "" : "\n") + ability.name;
        // The row's ability carries nothing but the group. A callback for this list must therefore
        // read ability.group and not the id, which doesn't refer to an ability here.
        rows.push_back({.ability = {.group = group},
                        .name = GetGroupTitle(group),
                        .explanation = std::move(names),
                        .buttonText = GetText(AbilityNo::JOBWEAPON_MENU_ABILITY_GROUP_BUTTON_SELECT),
                        .hasButton = true});
    }
    ShowRows(std::move(rows), GetText(AbilityNo::JOBWEAPON_MENU_ABILITY_GROUP_WINDOW),
             AbilityNo::JOBWEAPON_MENU_ABILITY_GROUP_DESCRIPTION);
}

void LegacyUIJobWeaponAbilityItemList::UpdateList(const std::vector<UIJobWeaponAbilityData>& abilities,
                                                  JobWeaponAbilityGroup group) {
    std::vector<UIJobWeaponAbilityRow> rows;
    for (const UIJobWeaponAbilityData& ability : abilities) {
        // Level 0 means that the ability isn't learned yet, so it can still be drawn. At level 2,
        // for example, the row gets the other status text and is greyed out. These rows have no
        // button, which makes the list purely informative.
        const bool isNew = ability.learningLevel == 0;
        rows.push_back({.ability = ability,
                        .name = ability.name,
                        .explanation = GetRangeText(ability),
                        .buttonText = GetText(isNew ? AbilityNo::JOBWEAPON_MENU_ABILITY_ITEM_ENABLE
                                                    : AbilityNo::JOBWEAPON_MENU_ABILITY_ITEM_DISABLE),
                        .enable = isNew});
    }
    ShowRows(std::move(rows), GetGroupTitle(group), AbilityNo::JOBWEAPON_MENU_ABILITY_ITEM_WINDOW_GROUP_DESCRIPTION);
}

// Shows a single row that keeps the defaults: no button, no status text and the normal colour. If
// the job isn't found, its name in the title is left empty.
void LegacyUIJobWeaponAbilityItemList::UpdateList(const UIJobWeaponAbilityData& jobOnlyAbility) {
    const JobData* const job = _context.masterDatas->masterJobData->GetById(jobOnlyAbility.jobId);
    ShowRows({{.ability = jobOnlyAbility, .name = jobOnlyAbility.name, .explanation = jobOnlyAbility.explanation}},
             TextUtil::Replace(GetText(AbilityNo::JOBWEAPON_MENU_ABILITY_UNIQUE_WINDOW), job ? job->jobName : ""),
             AbilityNo::JOBWEAPON_MENU_ABILITY_UNIQUE_DESCRIPTION);
}

// Uses the level at which an ability was learned as the row's name, and puts the group and the
// ability with its value into the explanation. An ability learned at level 3 has "3" inserted into
// its name text. The enable flag applies to the whole list, so the rows are either all normal or
// all grey, and each has a button in both cases. The title is empty.
void LegacyUIJobWeaponAbilityItemList::UpdateListOfWeapon(const std::vector<UIJobWeaponAbilityData>& abilities,
                                                          bool enable) {
    std::vector<UIJobWeaponAbilityRow> rows;
    for (const UIJobWeaponAbilityData& ability : abilities) {
        const std::string value = UIJobWeaponAbilityDataList::GetValueText(
            ability.abilityEffectId, *_context.masterDatas, *_context.messageResource);
        rows.push_back({.ability = ability,
                        .name = TextUtil::Replace(GetText(AbilityNo::JOBWEAPON_MENU_LERNING_RARITY),
                                                  std::to_string(ability.learningLevel)),
                        .explanation = TextUtil::Replace(
                            GetText(AbilityNo::JOBWEAPON_MENU_ABILITY_ITEM_ENCHANTED_EXPLANATION),
                            UIJobWeaponAbilityDataList::GetGroupName(ability.group, *_context.messageResource),
                            ability.name + value),
                        .buttonText = GetText(AbilityNo::JOBWEAPON_MENU_ABILITY_GROUP_BUTTON_SELECT),
                        .hasButton = true,
                        .enable = enable});
    }
    ShowRows(std::move(rows), "", AbilityNo::JOBWEAPON_MENU_RESELECTION_LIST_DISCRIPTION);
}

} // namespace game
