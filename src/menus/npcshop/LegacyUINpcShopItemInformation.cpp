/*
 * Fills the details panel for the selected shop row. SetNpcShopItemData is the way in: name, costs
 * and held amount are written at once, while the icon may follow some frames later. SetIcon goes
 * through the rewards until one of them yields an icon, LoadIcon keeps the running task in
 * _loadingResource, and Update polls that task until SetIconImage has dealt with its result and
 * released it. Choosing another row drops the running task, so a late image can't appear beside
 * the wrong article.
 */
#include "menus/npcshop/LegacyUINpcShopItemInformation.h"

#include "core/const/CommandEffectType.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/avatar/MasterFaceData.h"
#include "data/master/avatar/MasterHairData.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/icon/LegacyUIEquipItemIconLoadTask.h"
#include "ui/widgets/icon/LegacyUIGeneralIconLoadTask.h"

#include <algorithm>

namespace game {
namespace {

using GeneralIcon = LegacyUIGeneralIconLoadTask;

constexpr std::int32_t visibleShopCosts = 4;

} // namespace

// The icon, the cost list and the label attach to the window's transform, so _window must stay
// declared before them. _uiResourceManager is declared before _loadingResource and thus outlives
// the task that was built on it.
LegacyUINpcShopItemInformation::LegacyUINpcShopItemInformation(const FieldContext& fieldContext)
    : _context(fieldContext),
      _window(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), "NpcShopInfo", 48,
              *fieldContext.uiCreator),
      _iconImage(_window.GetTransform(), {.position = {0, 112}, .size = {128, 128}}, *fieldContext.uiCreator),
      _materialItemList(_window.GetTransform(), *fieldContext.messageResource, visibleShopCosts,
                        *fieldContext.uiCreator),
      _costLabel(_window.GetTransform(), *fieldContext.uiCreator) {
    _materialItemList.SetPosition(0, -72);
    _costLabel.SetPosition(0, -200);
    // Registers this object as the window's animation loop; UpdateLoopAnimation then passes the
    // time on to the cost list.
    _window.SetLoopObject(this);
}

LegacyUINpcShopItemInformation::~LegacyUINpcShopItemInformation() {
    // The list hangs on the window's transform, so it is destroyed before the window.
    _materialItemList.Destroy();
    _window.Destroy();
}

void LegacyUINpcShopItemInformation::StartOpenAnimation() {
    _window.StartOpenAnimation();
    // SetEnableControl also demands _window.IsOpen(), so it has to come after the call that opens
    // the window.
    SetEnableControl(true);
}
void LegacyUINpcShopItemInformation::StartCloseAnimation() {
    _window.StartCloseAnimation();
    SetEnableControl(false);
}

void LegacyUINpcShopItemInformation::Update() {
    // The cost list needs its update on each frame, so it stands before the early return, which
    // concerns just the icon.
    _materialItemList.Update();
    if (!_loadingResource)
        return;
    _loadingResource->Update();
    SetIconImage();
}

// A row whose reward items are missing or all null must have a questRewardData, because the icon
// and the held label then fall back to it.
void LegacyUINpcShopItemInformation::SetNpcShopItemData(const UINpcShopItemData& row) {
    _window.frame.SetName(row.name);
    _materialItemList.UpdateItemList(row, *_context.masterDatas);
    _materialItemList.ShowEmptyText(_context.messageResource->npcShopMenuMessage.GetMessage(
                                        NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_MATERIAL_LIST_EMPTY),
                                    *_context.uiCreator);
    SetIcon(row);
    SetHeldLabel(row);
}

// Shows how much the player holds of one part of the reward. The first non-null item decides;
// currencies matter just for rewards without an item.
void LegacyUINpcShopItemInformation::SetHeldLabel(const UINpcShopItemData& row) {
    const Inventory& inventory = _context.userData->inventory;
    for (const ItemData* const item : row.rewardItemDatas)
        if (item)
            return _costLabel.SetLabel(CostIconType::None, item->name,
                                       std::to_string(inventory.bag.CheckExistCountByMstId(item->id)));
    const QuestRewardData& reward = *row.questRewardData;
    // The order of this table is the priority. A reward of 5 gems and 100 gold stops at the gem
    // entry, so the label shows the player's gems and leaves out the gold.
    const struct {
        std::int32_t reward;
        CostIconType icon;
        const Wallet& held;
    } currencies[] = {
        {reward.rewardGem, CostIconType::Gem, inventory.gem},
        {reward.rewardKariGold, CostIconType::EtherStone, inventory.kariGold},
        {reward.rewardPaidPlatformPoint, CostIconType::PaidPlatformPoint, inventory.paidPlatformPoint},
        {reward.rewardFreePlatformPoint, CostIconType::FreePlatformPoint, inventory.freePlatformPoint},
        {reward.rewardCasinoMedal, CostIconType::CasinoMedal, inventory.casinoMedal},
        {reward.rewardGold, CostIconType::Money, inventory.gold},
    };
    // The reward's amount merely picks the entry; the number displayed is the player's own
    // balance.
    for (const auto& [amount, icon, held] : currencies)
        if (amount > 0)
            return _costLabel.SetLabel(icon, "", TextUtil::GetNumberTextWithComma(held.money));
    // Clears the label, which would otherwise keep the text of the row selected before.
    _costLabel.SetLabel(CostIconType::None, "", "");
}

// Icons

void LegacyUINpcShopItemInformation::SetIcon(const UINpcShopItemData& row) {
    // Returns the image to a hidden, white and empty state first, since the search below may find
    // nothing and the former row's picture or dye colour would remain.
    _iconImage.SetActive(false);
    _iconImage.SetColor(engine::Color::White());
    _iconImage.SetImageAndAlpha(nullptr, nullptr);
    // Abandons an icon still loading for the former row; otherwise Update would show it here.
    _loadingResource.reset();
    const auto setItemIcon = [this](const ItemData* item) { return item && SetItemIcon(*item); };
    // any_of stops at the first item that returns true, so no more than one load is started.
    // Reward items come before the items made by rewarded recipes, and skills are the last resort.
    // With a dye followed by a sword, the dye returns false after showing its square, and the
    // search goes on to the sword.
    if (std::ranges::any_of(row.rewardItemDatas, setItemIcon) ||
        std::ranges::any_of(row.rewardRecipeFinishedItemDatas, setItemIcon))
        return;
    for (const std::int32_t id : row.questRewardData->rewardSkillIds)
        if (const SkillData* const skill = _context.masterDatas->masterSkillData->GetById(id);
            skill && SetSkillIcon(*skill))
            return;
}

// Starts a task and reports success, so that callers can chain it after their own checks with &&.
// The load function runs before this returns, which is why the callers' lambdas may capture locals
// by reference. The direct call of SetIconImage shows an image that is ready at once without
// waiting for the next Update.
template <class Task, class Load>
bool LegacyUINpcShopItemInformation::LoadIcon(Load load) {
    auto task = std::make_unique<Task>(_uiResourceManager);
    load(*task);
    _loadingResource = std::move(task);
    SetIconImage();
    return true;
}

// Judges an item by its first effect, which must exist. False means that the caller should try the
// next part of the reward.
bool LegacyUINpcShopItemInformation::SetItemIcon(const ItemData& item) {
    const MasterDatas& masterDatas = *_context.masterDatas;
    const SaveData& saveData = *_context.saveData;
    // The effect's type decides which master table this id belongs to. An id without an entry
    // there counts as having no icon.
    const std::int32_t id = item.itemEffects[0].value1;
    switch (item.itemEffects[0].type) {
        case CommandEffectType::StampId: {
            const StampData* const stamp = masterDatas.masterStampData->GetById(id);
            return stamp && LoadIcon<GeneralIcon>([&](GeneralIcon& icon) { icon.LoadStampIcon(*stamp, saveData); });
        }
        case CommandEffectType::EmotionId: {
            const EmotionData* const emotion = masterDatas.masterEmotionData->GetById(id);
            return emotion && LoadIcon<GeneralIcon>([&](GeneralIcon& icon) { icon.LoadEmotionIcon(*emotion); });
        }
        // Shows a square in the dye's colour, unless another part of the reward has an icon.
        case CommandEffectType::DyeingId:
            if (const ColorPaletteData* const dye = masterDatas.masterColorPaletteData->GetById(id)) {
                _iconImage.SetColor(engine::Color32(dye->color.r, dye->color.g, dye->color.b, 255));
                _iconImage.SetActive(true);
            }
            // False keeps the search going although the square is visible. If a later part has an
            // icon, the square stays until that icon is ready, and SetIconImage then turns the
            // colour back to white.
            return false;
        case CommandEffectType::FaceId: {
            // A face id can stand for several rows, so an empty list takes the place of the null
            // check used for the other types.
            const auto faces = masterDatas.masterFaceData->GetListByFaceId(id);
            return !faces.empty() &&
                   LoadIcon<GeneralIcon>([&](GeneralIcon& icon) { icon.LoadFaceIcon(faces, saveData); });
        }
        case CommandEffectType::HairId:
        case CommandEffectType::FrontHairId:
        case CommandEffectType::BackHairId:
        case CommandEffectType::AddHairId:
            return SetHairIcon(item);
        case CommandEffectType::HousingObject: {
            const HousingObjectData* const object = masterDatas.masterHousingObjectData->GetById(id);
            return object && LoadIcon<GeneralIcon>([&](GeneralIcon& icon) { icon.LoadHousingObjectIcon(*object); });
        }
        case CommandEffectType::RideSkin: {
            const AvatarRideData* const ride = masterDatas.masterAvatarRideData->GetById(id);
            return ride && LoadIcon<GeneralIcon>([&](GeneralIcon& icon) { icon.LoadRideSkinIcon(*ride); });
        }
        default:
            // A picture from UIResource is available immediately and needs no task. It also takes
            // precedence over the equipment icon below.
            if (const auto picture = UIResource::getItemPicture(item.id)) {
                _iconImage.SetImageAndAlpha(picture, nullptr);
                _iconImage.SetActive(true);
                return true;
            }
            return (item.IsWeapon() || item.IsArmor()) &&
                   LoadIcon<LegacyUIEquipItemIconLoadTask>(
                       [&](LegacyUIEquipItemIconLoadTask& icon) { icon.LoadEquipItemIcon(item, saveData); });
    }
}

// Shows the icon of a hairstyle. A complete hairstyle may also be identified by one of its parts.
bool LegacyUINpcShopItemInformation::SetHairIcon(const ItemData& item) {
    using Rows = GeneralIcon::HairRows;
    const MasterDatas& masterDatas = *_context.masterDatas;
    // Ties each hair effect type to its table and to the member function that loads its icon.
    // Complete hairstyles stand first, so they win when a HairId value occurs in several tables.
    const struct {
        CommandEffectType type;
        const MasterHairData& hairs;
        void (GeneralIcon::*load)(Rows, const SaveData&);
    } kinds[] = {
        {CommandEffectType::HairId, *masterDatas.masterHairData, &GeneralIcon::LoadHairIcon},
        {CommandEffectType::FrontHairId, *masterDatas.masterFrontHairData, &GeneralIcon::LoadFrontHairIcon},
        {CommandEffectType::BackHairId, *masterDatas.masterBackHairData, &GeneralIcon::LoadBackHairIcon},
        {CommandEffectType::AddHairId, *masterDatas.masterAddHairData, &GeneralIcon::LoadAddHairIcon},
    };
    const game::ItemEffectInfo& effect = item.itemEffects[0];
    // An effect of type HairId accepts whichever table has rows for the id; the other types accept
    // just their own. For example, a HairId of 7 that is absent from masterHairData but present in
    // masterBackHairData loads the back hair icon, whereas a FrontHairId of 7 passes over both of
    // these tables.
    for (const auto& [type, hairs, load] : kinds)
        if (const Rows rows = hairs.GetListByHairId(effect.value1);
            !rows.empty() && (effect.type == CommandEffectType::HairId || effect.type == type))
            return LoadIcon<GeneralIcon>([&](GeneralIcon& icon) { (icon.*load)(rows, *_context.saveData); });
    return false;
}

// Skills of a type other than CARD return false, and SetIcon moves on to the next skill id.
bool LegacyUINpcShopItemInformation::SetSkillIcon(const SkillData& skill) {
    return skill.type == SkillData::SkillDataType::CARD &&
           LoadIcon<GeneralIcon>([&](GeneralIcon& icon) { icon.LoadSkillIcon(skill); });
}

// Requires a task in _loadingResource. While that isn't ready it is left in place, and Update asks
// again on the next frame.
void LegacyUINpcShopItemInformation::SetIconImage() {
    if (!_loadingResource->IsReady())
        return;
    // A task can finish without an image. The panel then stays as it was: without an icon, or with
    // the square of a dye.
    if (const auto image = _loadingResource->GetImage()) {
        _iconImage.SetColor(engine::Color::White());
        _iconImage.SetImageAndAlpha(image, _loadingResource->GetAlphaImage());
        _iconImage.SetActive(true);
    }
    // Releasing the finished task, with or without an image, ends the polling in Update.
    _loadingResource.reset();
}

} // namespace game
