/*
 * Loads one prize and lays it out: a 3D model if one can be loaded for the item, otherwise an
 * image, with a row of star effects below. SetReward chooses between them, and the later calls
 * work on whatever it created. An item image may need a second load from a common file, so
 * IsLoading also moves that work forward, which is why updateNormal calls it. Place and
 * PlaceInDetail feed different sizes into the same two helpers, so the view can switch layouts
 * without reloading.
 */
#include "menus/webshop/gacha/GachaRewardView.h"

#include "character/load/CharacterLoader.h"
#include "core/asset/IResource.h"
#include "core/const/CommandEffectType.h"
#include "core/resource/ResourceManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/shop/MasterGachaRewardIconData.h"
#include "data/player/SaveData.h"
#include "data/text/TextUtil.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "net/message/ConnectionMessages.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/wrap/UIWrap3DModel.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>
#include <string>
#include <utility>

namespace game {

// Values outside 0 to 5 are clamped, so 7 gives five stars and -1 gives none.
std::int32_t GachaRewardView::GetRareRankCount(RareClass rarity) {
    return std::clamp(static_cast<std::int32_t>(rarity), 0, 5);
}

// The model object exists even for prizes that end up as images, so the layout and rotation
// methods use it without a null check.
void GachaRewardView::createObjects() {
    _rewardModel =
        addOptionalUIAndInstantiate(std::make_shared<UIWrap3DModel>(*uiCanvas, &_context.characterLoader->enemyCache));
}

void GachaRewardView::SetReward(const GachaRewardParam& reward) {
    _item = _context.masterDatas->masterItemData->GetById(reward.RewardItem);
    _hasModel = _item && _rewardModel->startLoadingItem(*_item, *_context.masterDatas, *_context.saveData);
    const auto star = std::dynamic_pointer_cast<const engine::Template>(
        UIResource::getRareRankResource(static_cast<std::int32_t>(reward.Rarity)));
    // Stars are appended, so a second SetReward on the same view would add to the first row.
    for (std::int32_t i = 0; i < GetRareRankCount(reward.Rarity); ++i) {
        const auto effect = std::make_shared<UIWrapEffect>(*uiCanvas);
        effect->setPrefab(star);
        _gachaRankEffects.push_back(addOptionalUIAndInstantiate(effect));
    }
    // An unknown item gets only its stars; _rewardIcon then stays null, which LocateContent allows
    // for.
    if (_hasModel || !_item)
        return;
    _rewardIcon = std::make_shared<UIWrapAlphaSplitImage>(*uiCanvas);
    _rewardIcon->setHideBeforeLoading(true);
    addOptionalUIAndInstantiate(_rewardIcon);
    const ItemEffectInfo& itemEffect = _item->itemEffects[0];
    // Skill icons share one alpha image and bypass _loadingIcon, so IsLoading doesn't wait for
    // them.
    if (itemEffect.type == CommandEffectType::LearnSkill) {
        const std::string file = TextUtil::GetSkillIconFilename(itemEffect.value1);
        return _rewardIcon->setImageResourceAndAlpha(ResourceManager::Load("ui/" + file), file + "_a",
                                                     UIResource::getResource(UIResource::SKILL_COMMON_ALPHA));
    }
    if (const auto* const icon = _context.masterDatas->masterGachaRewardIconData->GetById(_item->id)) {
        const std::string file = "009_itemicon_" + std::to_string(icon->iconId);
        _loadingIcon = ResourceManager::Load(_context.saveData->GetLanguagePath("ui/", file));
        _fallbackFileName = "ui/" + file;
    }
}

bool GachaRewardView::IsLoading() {
    if (_loadingIcon && _loadingIcon->IsReady()) {
        // A finished load without a resource means there is no localized image. The common file is
        // then handed over without waiting for it, and clearing _loadingIcon makes this step run
        // once.
        if (!_loadingIcon->GetResource())
            _loadingIcon = ResourceManager::Load(_fallbackFileName);
        _rewardIcon->setImageResourceAndAlpha(std::exchange(_loadingIcon, nullptr), "", nullptr);
    }
    return _loadingIcon || (_hasModel && _rewardModel->isLoading());
}

void GachaRewardView::LocateContent(std::int32_t newX, std::int32_t newY, std::int32_t newWidth, std::int32_t newHeight,
                                    std::int32_t iconSize) {
    _rewardModel->setSize(newWidth, newHeight);
    _rewardModel->setPosition(newX, newY);
    if (_rewardIcon) {
        _rewardIcon->setSize(iconSize, iconSize);
        _rewardIcon->setPosition(newX, newY);
    }
}

void GachaRewardView::Place(std::int32_t newX, std::int32_t newY) {
    constexpr std::int32_t step = 30, below = 65;
    LocateContent(newX, newY, SimpleModelSize, SimpleModelSize, SimpleIconSize);
    LocateRankEffects(newX, newY + below, step, 0.2f);
}

void GachaRewardView::PlaceInDetail(std::int32_t iconSize) {
    const UIScreen& screen = *UIGlobal::uiScreen;
    LocateContent(screen.getCenterX(), screen.getCenterY(), DetailModelWidth, DetailModelHeight, iconSize);
    // Portrait uses a wider step: at a width of 640 it is 128, so five stars span 512 between the
    // outer centres.
    const std::int32_t step = screen.getWidth() * (screen.getLandScapeFlag() ? 12 : 20) / 100;
    LocateRankEffects(screen.getCenterX(), screen.getHeight() * 85 / 100, step, 0.7f);
}

void GachaRewardView::SetDetailWidth(std::int32_t newWidth) {
    // Keeps the 560:350 ratio, so 280 gives 175. The minimum of 1 matters for tiny widths: 1 * 350
    // / 560 rounds down to 0.
    _rewardModel->setSize(newWidth, std::max(newWidth * DetailModelHeight / DetailModelWidth, 1));
}

void GachaRewardView::LocateRankEffects(std::int32_t middleX, std::int32_t effectY, std::int32_t step, float scale) {
    const auto count = static_cast<std::int32_t>(_gachaRankEffects.size());
    for (std::int32_t i = 0; i < count; ++i) {
        UIWrapEffect& effect = *_gachaRankEffects[static_cast<std::size_t>(i)];
        // Centres the row on middleX: with a step of 30, three stars sit at -30, 0 and 30, two at
        // -15 and 15.
        effect.setPosition(middleX + (2 * i - (count - 1)) * step / 2, effectY);
        effect.setScale(scale, scale, true);
    }
}

void GachaRewardView::RotateModel(float angle) {
    // The running total lets ResetRotation turn the model back by the exact opposite angle.
    _angle += angle;
    _rewardModel->addRotationY(angle);
}

} // namespace game
