/*
 * Adds a bar with progress and reward to the lower edge of an explained list row. The derived
 * class chooses the widths of the two areas in the constructor, then fills them through SetGoal,
 * which has the reward put into words by CreateRewardText. SetColor tints the whole row, bar
 * included, while the selection frame is switched separately.
 */
#include "menus/quest/LegacyUIGoalItem.h"

#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using GoalNo = QuestMenuMsgNo;
using GoalImage = LegacyUIRawImage::ImageType;

// The bar spans 476 units, and the two areas grow from its ends towards each other. With an
// achieveWidth of 200 the progress area is centred at -240 + 100 = -140 and ends at -40. A
// rewardWidth of 276 is centred at 236 - 138 = 98 and starts at -40, so the areas meet when the
// widths add up to 476.
constexpr float goalBarLeft = -240, goalBarRight = 236, goalBarY = -54;
constexpr auto goalLowerRight = RectTransformAnchor::Bottom | RectTransformAnchor::Right;

} // namespace

LegacyUIGoalItem::LegacyUIGoalItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                   UIResourceManager& icons, const FieldMessageResource& message,
                                   const MasterDatas& masterDatas, const BarLayout& layout)
    : LegacyUIExplainedItem(parent, uiCreator, &icons, 44),
      _message(message),
      _masterDatas(masterDatas),
      _rewardBaseImage(*rectTransform,
                       {.type = GoalImage::NinePatchClipRect,
                        .slot = UIPreset::GetCommonTexture(),
                        .part = {832, 328, 16, 24},
                        .border = {0, 0, 8, 0},
                        .position = {goalBarRight - layout.rewardWidth / 2, goalBarY},
                        .size = {layout.rewardWidth, 24}},
                       uiCreator),
      _achieveBaseImage(*rectTransform,
                        {.type = GoalImage::NinePatchClipRect,
                         .slot = UIPreset::GetCommonTexture(),
                         .part = {800, 328, 24, 24},
                         .border = {8, 0, 8, 0},
                         .position = {goalBarLeft + layout.achieveWidth / 2, goalBarY},
                         .size = {layout.achieveWidth, 24}},
                        uiCreator),
      _achieveImage(*rectTransform,
                    {.type = GoalImage::ClipRect,
                     .slot = UIPreset::GetLocalizeTexture(),
                     .part = {512, 208, 80, 24},
                     .position = {-200, -50},
                     .size = {80, 24}},
                    uiCreator),
      _selectedImage(*rectTransform,
                     {.type = GoalImage::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {736, 88, 56, 56},
                      .border = {24, 24, 24, 24},
                      .size = {Width, 140}},
                     uiCreator) {
    const auto place = [&](const LabelLayout& label) -> CustomText& {
        // Both texts lie on coloured images, and SetColor can change their own colour, so the
        // black outline is what keeps them legible.
        CustomText& text = CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, label);
        text.SetOutlineEnabled(true);
        text.SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
        return text;
    };
    // With a width of 0 and centred alignment, the text spreads evenly to both sides of
    // achieveTextX, however many digits it has.
    _achieveText = place({.anchor = goalLowerRight,
                          .position = {layout.achieveTextX, 18},
                          .size = {0, 22},
                          .alignment = engine::TextAnchor::MiddleCenter});
    // The pivot is at the right, so the text keeps its distance of 18 from the row's right edge
    // and extends to the left.
    _rewardText = place({.anchor = goalLowerRight,
                         .position = {-18, 18},
                         .size = {264, 22},
                         .pivot = {1, 0.5f},
                         .alignment = engine::TextAnchor::MiddleRight});
}

void LegacyUIGoalItem::SetGoal(std::int32_t count, std::int32_t target, const TradeData& reward) {
    _achieveText->SetText(TextUtil::CommonFraction(count, target));
    _rewardText->SetText(CreateRewardText(reward));
    // Has to follow SetText, since the scale depends on the new text. A reward with many parts is
    // shrunk to the 264 units of the label.
    CustomTextExtension::FitScaleByTextWidth(*_rewardText);
}

void LegacyUIGoalItem::SetColor(engine::Color color) {
    LegacyUIExplainedItem::SetColor(color);
    // _selectedImage is left out, so the selection frame keeps its own colour when the row is
    // tinted.
    for (LegacyUIRawImage* const image : {&_rewardBaseImage, &_achieveBaseImage, &_achieveImage})
        image->SetColor(color);
    _achieveText->SetColor(color);
    _rewardText->SetColor(color);
}

// Lists all parts of the reward. Platform points are only listed if there is nothing else, for lack of space.
std::string LegacyUIGoalItem::CreateRewardText(const TradeData& reward) const {
    std::string text;
    // Appends one part. Nothing is put between the parts, so any separator has to come from the
    // messages themselves. Messages with a single placeholder leave word1 empty.
    const auto add = [&](std::int32_t number, std::string_view word0, std::string_view word1 = {}) {
        text += TextUtil::Replace(_message.questMenuMessage.GetMessage(number), word0, word1);
    };
    // The pairs form one initializer list, so they must all have the same type; a field with
    // another integer type would need a cast. Amounts of 0 are left out.
    for (const auto& [amount, number] :
         {std::pair{reward.gold, GoalNo::QUEST_MENU_MSG_ACHIEVE_LIST_REWARD_ZELL},
          std::pair{reward.gem, GoalNo::QUEST_MENU_MSG_ACHIEVE_LIST_REWARD_GEM},
          std::pair{reward.kariGold, GoalNo::QUEST_MENU_MSG_ACHIEVE_LIST_REWARD_KARI_GOLD}})
        if (amount != 0)
            add(number, std::to_string(amount));
    // Runs after the loop above because it tests whether that loop wrote anything: with 100 gold
    // and 50 paid points, only the gold is named. Paid points come first, so they win over free
    // ones.
    for (const auto& [points, number] :
         {std::pair{reward.paidPlatformPoint, GoalNo::QUEST_MENU_MSG_ACHIEVE_LIST_REWARD_PAID_PLATFORM_POINT},
          std::pair{reward.freePlatformPoint, GoalNo::QUEST_MENU_MSG_ACHIEVE_LIST_REWARD_FREE_PLATFORM_POINT}})
        if (text.empty() && points != 0) {
            add(number, std::to_string(points));
            return text;
        }
    // Empty pointers and items without a master row are skipped, so the result can be an empty
    // string.
    for (const auto& item : reward.items)
        if (const ItemData* const row = item ? item->GetItemData(_masterDatas) : nullptr)
            add(GoalNo::QUEST_MENU_MSG_ACHIEVE_LIST_REWARD_ITEM, row->name, std::to_string(item->stack));
    return text;
}

} // namespace game
