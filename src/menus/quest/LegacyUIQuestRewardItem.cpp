/*
 * Shows one quest reward, or a separator with a heading, as a list row. SetData first copies the
 * row into data, and GetName, ShowRarity and ShowIcon then work from that copy. The reward type
 * decides the name and the icon, while the rarity comes from whichever master data is set. Because
 * a row can change between reward and separator, SetData sets the background, colours and
 * visibility again each time. GetPushedButtonFlag depends on the icon state that ShowIcon leaves.
 */
#include "menus/quest/LegacyUIQuestRewardItem.h"

#include "core/const/CommandEffectType.h"
#include "core/const/msgno/BoxGachaMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/social/MasterTrophyData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using Reward = UIQuestRewardItemData::RewardItemType;
using RewardImage = LegacyUIRawImage::ImageType;

// Reward names start to the right of the icon, which is placed at x -196. A separator shows no
// icon, so its name starts further left.
constexpr float rewardNameX = -160, separatorNameX = -212;

// Rewards that are only an amount, with the IDs of their names in fieldMessage.
constexpr std::pair<Reward, std::int32_t> amountNames[] = {
    {Reward::Gold, FieldMsgNo::FIELD_MSG_MARKET_INPUT_PRICE_RIGHT},
    {Reward::Gem, FieldMsgNo::FIELD_MSG_EQUIP_GEM},
    {Reward::KariGold, FieldMsgNo::FIELD_MSG_EQUIP_KARI_GOLD},
    {Reward::CasinoMedal, FieldMsgNo::FIELD_MSG_TRADE_CASINOMEDAL},
    {Reward::Like, FieldMsgNo::FIELD_MSG_TRADE_LIKE_POINT},
    {Reward::Exp, FieldMsgNo::FIELD_MSG_EQUIP_BASE_EXP_TITLE},
    {Reward::MarketExhibitQuota, FieldMsgNo::FIELD_MSG_TRADE_MARKET_EXHIBIT_QUOTA},
    {Reward::ComposeQuota, FieldMsgNo::FIELD_MSG_TRADE_COMPOSE_QUOTA},
    {Reward::BagQuota, FieldMsgNo::FIELD_MSG_TRADE_BAG_QUOTA},
    {Reward::BondQuota, FieldMsgNo::FIELD_MSG_TRADE_BOND_QUOTA},
    {Reward::WarehouseQuota, FieldMsgNo::FIELD_MSG_TRADE_WAREHOUSE_QUOTA},
    {Reward::PaidPlatformPoint, FieldMsgNo::FIELD_MSG_TRADE_PAID_PLATFORM_POINT},
    {Reward::FreePlatformPoint, FieldMsgNo::FIELD_MSG_TRADE_FREE_PLATFORM_POINT},
    {Reward::BondHideoutPoint, FieldMsgNo::FIELD_MSG_TRADE_BOND_HIDEOUT_POINT},
    {Reward::BondHideoutSoloPoint, FieldMsgNo::FIELD_MSG_TRADE_BOND_HIDEOUT_SOLO_POINT},
    {Reward::BondContribution, FieldMsgNo::FIELD_MSG_TRADE_BOND_CONTRIBUTION},
    {Reward::BondHideoutExp, FieldMsgNo::FIELD_MSG_TRADE_BOND_HIDEOUT_EXP},
};

// Relies on the order of the enum: the quota types must stay together between these two, with no
// other type among them.
bool IsQuota(Reward type) { return type >= Reward::MarketExhibitQuota && type <= Reward::WarehouseQuota; }

} // namespace

// The background gets neither texture nor part here, since both depend on the kind of row. SetData
// has to run before the row has its proper look.
LegacyUIQuestRewardItem::LegacyUIQuestRewardItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform, {.type = RewardImage::NinePatchClipRect, .size = {488, Height}}, uiCreator),
      _dropRateBaseImage(*rectTransform,
                         {.type = RewardImage::NinePatchClipRect,
                          .slot = UIPreset::GetCommonTexture(),
                          .part = {800, 328, 24, 24},
                          .border = {8, 0, 8, 0},
                          .anchor = RectTransformAnchor::Top | RectTransformAnchor::Right,
                          .position = {-88, -10},
                          .size = {104, 24}},
                         uiCreator),
      _rarity(*rectTransform, uiCreator),
      _iconImage(*rectTransform, {.type = RewardImage::ClipRect, .position = {-196, 0}, .size = {48, 48}}, uiCreator),
      _elementalIconImage(*rectTransform,
                          {.type = RewardImage::ClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {144, 368, 32, 32},
                           .position = {-178, -12},
                           .size = {24, 24}},
                          uiCreator),
      _nameText(CustomTextExtension::Place(
          uiCreator.CreateClipRectText(), *rectTransform,
          {.size = {352, 22}, .pivot = {0, 0.5f}, .alignment = engine::TextAnchor::MiddleLeft})),
      _dropRateText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                               {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Right,
                                                .position = {-88, -10},
                                                .size = {132, 22},
                                                .alignment = engine::TextAnchor::MiddleCenter,
                                                .fontSize = UIGlobal::FONTSIZE_SMALL,
                                                .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    _rarity.SetAnchor(RectTransformAnchor::Top);
    _rarity.SetPosition(-149, -16);
    SetSize(Width, Height);
}

void LegacyUIQuestRewardItem::SetData(const UIQuestRewardItemData& row, const FieldMessageResource& message) {
    // Has to come before GetName, ShowRarity and ShowIcon, which read data and would otherwise
    // show the previous reward.
    data = row;
    const bool isSeparator = row.rewardItemType == Reward::Separator;
    std::string name = GetName(message);
    // A stack of 0 leaves the bare name. A bag quota with a stack of 10 puts its name and "10"
    // into the quota message, while gold with a stack of 500 uses the general message for name and
    // stack.
    if (row.stack > 0)
        name = TextUtil::Replace(IsQuota(row.rewardItemType)
                                     ? message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_NAME_AND_QUOTA)
                                     : message.boxGachaMenuMessage.GetMessage(
                                           BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_LINEUP_ITEM_NAME_AND_STACK),
                                 name, std::to_string(row.stack));
    _nameText->SetText(name);
    // Colour and position are set for both kinds, as the row may have shown the other kind before.
    _nameText->SetColor(isSeparator ? UIGlobal::NORMAL_TEXT_COLOR_WHITE : UIPreset::GetNormalTextColor());
    _nameText->SetPosition(isSeparator ? separatorNameX : rewardNameX, 0);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    ShowRarity();
    ShowIcon();

    // An empty drop rate hides the plate, and the empty text clears the label.
    _dropRateBaseImage.SetActive(!row.dropRateText.empty());
    _dropRateText->SetText(row.dropRateText);
    CustomTextExtension::FitScaleByTextWidth(*_dropRateText);
    // The separator uses the thin 24 by 8 line, and a reward the 56 by 56 frame. Part and border
    // are switched together, because the border is measured on the part.
    if (isSeparator) {
        _baseImage.SetPart(UIPreset::GetCommonTexture(), 536, 496, 24, 8);
        _baseImage.SetNinePatchBorder(8, 0, 8, 8);
    } else {
        _baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
        _baseImage.SetNinePatchBorder(24, 0, 24, 0);
    }
    // Both kinds cover the same 488 by 72 area, however small their part is.
    _baseImage.SetSize(488, Height);
}

// Returns the name without the stack, which SetData adds. The item, recipe, skill and trophy cases
// dereference the matching pointer in data, so a row must carry the data that its type calls for.
std::string LegacyUIQuestRewardItem::GetName(const FieldMessageResource& message) const {
    const Message& texts = message.fieldMessage;
    switch (data.rewardItemType) {
        case Reward::Separator:
            return data.name;
        case Reward::Item: {
            const ItemData& item = *data.itemData;
            // The level is added only for a buildup above 0 on a slot core or on an item with a
            // level-up ID. With a buildup of 3 but neither of these, the plain item name is
            // returned.
            const bool hasLevel = data.buildup > 0 && (item.IsEquipSlotCore() || item.equipLevelupId != 0);
            return hasLevel ? TextUtil::Replace(texts.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_NAME_AND_LEVEL),
                                                item.name, std::to_string(data.buildup))
                            : item.name;
        }
        case Reward::Recipe:
            return TextUtil::GetRecipeName(*data.recipeData, data.recipeFinishedItemData, message);
        case Reward::Skill:
            return data.skillData->name;
        case Reward::Trophy:
            return TextUtil::Replace(texts.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_TROPHY), data.trophyData->name);
        default: {
            // Searches the table by the first element of each pair. A type that is missing there
            // gets an empty name, so a new reward that is only an amount needs an entry in
            // amountNames, and a case in ShowIcon if it should have an icon.
            const auto* const name =
                std::ranges::find(amountNames, data.rewardItemType, [](auto& e) { return e.first; });
            return name != std::end(amountNames) ? texts.GetMessage(name->second) : "";
        }
    }
}

// Goes by which pointer is set and not by the reward type: the item comes first, then the skill,
// then the trophy, and the rank is 0 if there is none. The awaken type comes from an item alone.
// Both values are set on each call, so nothing stays from the previous reward.
void LegacyUIQuestRewardItem::ShowRarity() {
    _rarity.SetAwaken(data.itemData ? data.itemData->awakenType : ItemAwakenType::None);
    _rarity.SetRareRank(data.itemData     ? data.itemData->rareRank
                        : data.skillData  ? data.skillData->rareRank
                        : data.trophyData ? data.trophyData->rareRank
                                          : 0);
}

// Chooses the icon by reward type. The icons come from different textures, so each helper sets the
// texture before it selects the part, as the previous reward may have left another one.
void LegacyUIQuestRewardItem::ShowIcon() {
    // For icons at a fixed place in the common texture; the part is a square with sides of the
    // given size.
    const auto showPart = [this](std::int32_t x, std::int32_t y, std::int32_t size) {
        _iconImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
        _iconImage.SetUVPixel(x, y, size, size);
        _iconImage.SetActive(true);
    };
    // For icons looked up by number in the localized texture. The lookup's result decides whether
    // the image is shown, so a failed one doesn't leave the old icon visible.
    const auto showItemIcon = [this](std::int32_t icon) {
        _iconImage.SetImage(UIResource::getResource(UIPreset::GetLocalizeTexture()));
        _iconImage.SetActive(LegacyUIUtil::SetItemIcon(icon, _iconImage));
    };
    // Works like showItemIcon, but looks up a cost icon in the common texture.
    const auto showCostIcon = [this](CostIconType type) {
        _iconImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
        _iconImage.SetActive(LegacyUIUtil::SetCostIcon(type, _iconImage));
    };
    // Set before the switch, whose cases return early, so that it is updated for each reward type.
    // Without an item it is hidden.
    _elementalIconImage.SetActive(data.itemData &&
                                  LegacyUIUtil::SetElementalIcon(data.itemData->elementalType, _elementalIconImage));
    switch (data.rewardItemType) {
        case Reward::Item:
            LegacyUIUtil::ShowItemIcon(data.itemData, data.itemIconType, _iconImage);
            return;
        case Reward::Gold:
            return showPart(968, 592, 56);
        case Reward::Gem:
            return showPart(800, 816, 56);
        case Reward::KariGold:
            return showPart(856, 816, 56);
        case Reward::Like:
            return showPart(960, 504, 32);
        case Reward::CasinoMedal:
            return showItemIcon(LegacyUIUtil::GetItemIconByCommandEffectType(CommandEffectType::CasinoMedal));
        case Reward::Recipe:
            return showItemIcon(LegacyUIUtil::GetItemIconByItemCategory(ItemCategory::Recipe));
        case Reward::PaidPlatformPoint:
            return showCostIcon(CostIconType::PaidPlatformPoint);
        case Reward::FreePlatformPoint:
            return showCostIcon(CostIconType::FreePlatformPoint);
        // Separators, skills, trophies, experience and quotas are among the types that end here.
        // Hiding the image also makes GetPushedButtonFlag return false for them.
        default:
            _iconImage.SetActive(false);
    }
}

// The active state is checked first, so the place of a hidden icon doesn't react to a push.
bool LegacyUIQuestRewardItem::GetPushedButtonFlag(const engine::PointerEvent& event) const {
    return _iconImage.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                        _iconImage.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

} // namespace game
