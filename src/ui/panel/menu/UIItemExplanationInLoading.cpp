/*
 * Presents one record of the loading list per call of load3DModelData: an item with its name and
 * rarity effects, and a banner that is chosen separately. The item appears as a skill icon or as a
 * model that loads in the background. updateNormal waits for the model, then turns it and advances
 * the banner's animation. The model state ties this together, since gestures and rotation only
 * work once it is Loaded. setPosition lays out all parts and also reads the animation time, so the
 * animation calls it again in each step.
 */
#include "ui/panel/menu/UIItemExplanationInLoading.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/math/EaseHelper.h"
#include "core/message/Message.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterItemInformationInLoadingData.h"
#include "data/player/SaveData.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrap3DModel.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIView.h"

#include <algorithm>

namespace game {
namespace {

// Also marks the end of the animation: a time that has reached this value means that the banner is
// at rest. The constructor starts with it, so nothing moves before the first banner is requested.
constexpr float bounceSeconds = 1.5f;
constexpr float defaultRotateSpeed = -30, rotateSensitivity = 0.25f;
constexpr std::int32_t bannerWidth = 256, bannerHeight = 82;
constexpr std::int32_t effectDistance = 50;

} // namespace

UIItemExplanationInLoading::UIItemExplanationInLoading(UICanvas& canvas, const Message& commonMessage,
                                                       const LegacyUICreator& uiCreator)
    : UIBase(canvas), commonMessage(commonMessage), uiCreator(uiCreator), _currentAnimationTime(bounceSeconds) {
    setSize(WIDTH, HEIGHT);
    modelAreaGesture.SetHoldEnabled(false);
    modelAreaGesture.drag = [this](auto&, const LegacyUIDragEvent& event) { OnDragModel(event.delta.x); };
    modelAreaGesture.swipe = [this](auto&, const LegacyUISwipeEvent& event) { OnSwipeModel(event); };
    // These updates stop the automatic rotation, as dragging does. A horizontal swipe starts it
    // again.
    modelAreaGesture.manipulatorUpdate =
        modelAreaGesture.mouseManipulatorUpdate = [this](auto&, const auto&) { modelAutoRotate = false; };
}

void UIItemExplanationInLoading::createObjects() {
    // Parts start suspended and resume independently, so that resuming the panel doesn't show
    // parts that have no content yet.
    const auto add = [this](auto part) {
        part->setIndependentResumeFlag(true);
        addOptionalUIAndInstantiate(part);
        part->setSuspendImmediately();
        return part;
    };
    uiButtonNext = std::make_shared<UIMenuButton>(*uiCanvas);
    uiButtonNext->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_AND_TEXT);
    add(uiButtonNext);
    uiButtonNext->setDefaultImage();
    uiButtonNext->setSize(400, 64);
    uiButtonNext->setText(commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_NEXT_TIPS));
    uiItemName = std::make_shared<UIWrapText>(*uiCanvas);
    uiItemName->setFontSize(30);
    uiItemName->setAnchor(POSX::CENTER, POSY::BOTTOM);
    uiItemName->setColor(engine::Color32(225, 225, 225, 255));
    add(uiItemName);
    ui3DModel = add(std::make_shared<UIWrap3DModel>(*uiCanvas));
    uiImageBannar = std::make_shared<UIWrapImage>(*uiCanvas);
    uiImageBannar->setHideBeforeLoading(true);
    uiImageBannar->setSize(bannerWidth, bannerHeight);
    add(uiImageBannar);
    uiSkillIcon = std::make_shared<UIWrapAlphaSplitImage>(*uiCanvas);
    uiSkillIcon->setHideBeforeLoading(true);
    uiSkillIcon->setSize(144, 144);
    uiSkillIcon->setOpenCloseAnimation(FADE);
    add(uiSkillIcon);
    // The gesture view stays disabled until a model has loaded. The layout comes last because
    // setPosition only checks for the model and then uses the other parts too.
    modelDragArea = uiCreator.CreateGestureView(uiCanvas->getTransform(), modelAreaGesture);
    setModelGestureEnabled(false);
    setDefaultPosition();
}

void UIItemExplanationInLoading::destroyObjects() {
    // The drag area comes from uiCreator and was not added as a child UI, so it is destroyed
    // explicitly.
    if (modelDragArea)
        modelDragArea->GetObject().Destroy();
    uiResourceManager.deleteAll();
}

void UIItemExplanationInLoading::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    // The flag is read here, so a change of visibility takes effect at the next instantiation or
    // resume.
    if (buttonNextVisible)
        uiButtonNext->resume();
}

void UIItemExplanationInLoading::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIBase::afterCalledSetSuspendOrSetDestroy(suspend);
    // Without a model, createObjects has not run, and there is nothing to release.
    if (!ui3DModel)
        return;
    destroyModel();
    destroyEffects();
    uiSkillIcon->setSuspendImmediately();
}

void UIItemExplanationInLoading::destroyModel() {
    ui3DModel->destroySceneObject();
    ui3DModel->setSuspendImmediately();
    // Resetting the state keeps updateNormal from rotating a model that is gone or waiting for it
    // to load.
    modelState = ModelState::None;
    setModelGestureEnabled(false);
}

// Selecting and loading an item

void UIItemExplanationInLoading::load3DModelData(const MasterDatas& masterDatas, const SaveData& saveData) {
    const auto& list = masterDatas.masterLoadingItemExplanationData->records;
    if (list.empty())
        return;
    // The index keeps counting and the remainder wraps it, so three records appear in the order 0,
    // 1, 2, 0. The list must not be empty here, as the remainder would divide by zero.
    const ItemInformationInLoadingData& row = list[itemIndex++ % list.size()];
    if (const ItemData* const item = masterDatas.masterItemData->GetById(row.id))
        showItem(*item, masterDatas, saveData);

    // A nonzero bannerId takes precedence over the file name, so 12 gives "009_bana_12". If the id
    // is 0 and the name is empty, the banner is hidden.
    const std::string file = row.bannerId != 0 ? "009_bana_" + std::to_string(row.bannerId) : row.bannerFile;
    uiImageBannar->resumeOrSuspend(!file.empty());
    if (file.empty())
        return;
    if (row.bannerId != 0)
        uiImageBannar->setUVPixel(0, 0, 504, 160);
    // Restarts the animation. UpdateAnimation doesn't advance the time until the image is ready,
    // so loading takes nothing away from it.
    _currentAnimationTime = 0;
    uiImageBannar->setImageResource(uiResourceManager.startLoading(saveData.GetLanguagePath(file)));
}

void UIItemExplanationInLoading::showItem(const ItemData& item, const MasterDatas& masterDatas,
                                          const SaveData& saveData) {
    destroyModel();
    uiSkillIcon->setSuspendImmediately();
    const ItemEffectInfo& effect = item.itemEffects[0];
    // Only the first effect of the item decides whether the icon of the learned skill replaces the
    // model. If no model starts loading either, the name and the rarity effects still appear.
    if (item.itemCategory == ItemCategory::Cosume && effect.type == CommandEffectType::LearnSkill) {
        const std::string file = TextUtil::GetSkillIconFilename(effect.value1);
        uiSkillIcon->setImageResourceAndAlpha(uiResourceManager.startLoading(file), file + "_a",
                                              UIResource::getResource(UIResource::SKILL_COMMON_ALPHA));
        uiSkillIcon->resume();
    } else if (ui3DModel->startLoadingItem(item, masterDatas, saveData)) {
        ui3DModel->resume();
        modelState = ModelState::Loading;
    }
    createEffects(item.rareRank);
    uiItemName->setText(item.name);
    uiItemName->resume();
}

void UIItemExplanationInLoading::createEffects(std::int32_t rank) {
    destroyEffects();
    const auto prefab = std::dynamic_pointer_cast<const engine::Template>(UIResource::getRareRankResource(rank));
    for (std::int32_t i = 0; i < rank; ++i) {
        auto effect = std::make_shared<UIWrapEffect>(*uiCanvas);
        effect->setPrefab(prefab);
        rankEffects.push_back(addOptionalUIAndInstantiate(effect));
        effect->setScale(0.2f, 0.2f, true);
    }
    // The new effects have no position yet. Setting the current position again runs the layout,
    // which includes them.
    setPosition(x, y);
}

void UIItemExplanationInLoading::destroyEffects() {
    for (const auto& effect : rankEffects)
        effect->setDestroyImmediately();
    rankEffects.clear();
}

void UIItemExplanationInLoading::updateNormal() {
    if (modelState == ModelState::Loading && !ui3DModel->isLoading()) {
        // Speed and deceleration are reset so that a swipe on the previous model doesn't affect
        // the new one.
        rotateSpeed = defaultRotateSpeed;
        decelerationRate = 0;
        modelAutoRotate = true;
        modelState = ModelState::Loaded;
        setModelGestureEnabled(true);
    } else if (modelState == ModelState::Loaded && modelAutoRotate) {
        const float delta = engine::Time::GetDelta();
        ui3DModel->addRotationY(delta * rotateSpeed);
        // The loss is proportional to the speed. At 100 degrees per second, a rate of 0.1 and a
        // step of 0.02 seconds, the speed drops by 0.2. The initial rate of 0 keeps the speed
        // constant.
        rotateSpeed -= delta * rotateSpeed * decelerationRate;
    }
    UpdateAnimation();
}

// Animates the banner, which appears wide and flat, and springs into shape.
void UIItemExplanationInLoading::UpdateAnimation() {
    if (_currentAnimationTime >= bounceSeconds || !uiImageBannar->getMainObj() || !uiImageBannar->isReady())
        return;
    _currentAnimationTime = std::min(_currentAnimationTime + engine::Time::GetDelta(), bounceSeconds);
    // The offset skips the first tenth of the curve, so the size settles after 1.35 of the 1.5
    // seconds.
    const float t = std::min(_currentAnimationTime / bounceSeconds + 0.1f, 1.f);
    const float scale = 0.7f + 0.3f * EaseHelper::ElasticEaseOut(t);
    // Width and height change in opposite directions. A scale of 1.1 gives 281 by 73, and a scale
    // below 1 makes the banner narrower and taller.
    uiImageBannar->setSize(static_cast<std::int32_t>(scale * bannerWidth),
                           static_cast<std::int32_t>((2 - scale) * bannerHeight));
    // The banner's vertical offset depends on the time as well, so the layout has to run again.
    setDefaultPosition();
}

// Positions and sizes

void UIItemExplanationInLoading::setDefaultPosition() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    setPosition(screen.getCenterX(), screen.getCenterY() - static_cast<std::int32_t>(screen.getCoords().getBottomY()));
}

void UIItemExplanationInLoading::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    if (!ui3DModel)
        return;
    const bool isLandscape = UIGlobal::uiScreen->getLandScapeFlag();
    const std::int32_t modelWidth = isLandscape ? 300 : 400, modelHeight = isLandscape ? 350 : 450;
    // The upper edge of the model is 130 above that of the panel in landscape and 330 above it in
    // portrait.
    const std::int32_t modelY = getTopY() + modelHeight / 2 - (isLandscape ? 130 : 330);
    const std::int32_t modelTop = modelY - modelHeight / 2, modelBottom = modelY + modelHeight / 2;
    uiButtonNext->setPosition(newX, getBottomY() + 16 + uiButtonNext->getHeight() / 2);
    ui3DModel->setSize(modelWidth, modelHeight);
    ui3DModel->setPosition(newX, modelY);
    uiSkillIcon->setPosition(newX, modelY);
    // The banner's distance below its final position: 15 when the easing value is 0.5, and 0 at
    // the end. Values above 1 lift it beyond that position.
    const auto drop =
        static_cast<std::int32_t>(30 * (1 - EaseHelper::ElasticEaseOut(_currentAnimationTime / bounceSeconds)));
    if (isLandscape)
        uiImageBannar->setPosition(newX - modelWidth / 2 - 178, modelBottom + drop - 82);
    else
        uiImageBannar->setPosition(newX, modelBottom + drop + 41);
    uiItemName->setPosition(newX, modelTop + 40);
    const auto count = static_cast<std::int32_t>(rankEffects.size());
    // Centres the row on newX. Four effects are at -75, -25, 25 and 75 from it.
    for (std::int32_t i = 0; i < count; ++i)
        rankEffects[static_cast<std::size_t>(i)]->setPosition(
            newX + effectDistance * i - effectDistance * (count - 1) / 2, modelBottom - 30);
    locateObjectForCollider();
}

void UIItemExplanationInLoading::locateObjectForCollider() {
    if (!modelDragArea)
        return;
    const UIScreen& screen = *UIGlobal::uiScreen;
    // The drag area is positioned relative to the screen centre, with y pointing up, so y is
    // subtracted the other way round. With the centre at (360, 640), a model at (360, 500) gives
    // (0, 140).
    modelDragArea->SetPosition({static_cast<float>(ui3DModel->getX() - screen.getCenterX()),
                                static_cast<float>(screen.getCenterY() - ui3DModel->getY())});
    modelDragArea->SetBoxColliderSize(
        {static_cast<float>(ui3DModel->getWidth()), static_cast<float>(ui3DModel->getHeight())});
}

// Rotating the model

void UIItemExplanationInLoading::setModelGestureEnabled(bool enabled) {
    modelAreaGesture.SetEnabled(enabled);
    if (modelDragArea)
        modelDragArea->SetUserInteractionEnabled(enabled);
}

void UIItemExplanationInLoading::OnDragModel(float distance) {
    if (modelState != ModelState::Loaded)
        return;
    // Dragging by 100 to the right turns the model by -25 degrees.
    ui3DModel->addRotationY(distance * -rotateSensitivity);
    modelAutoRotate = false;
}

void UIItemExplanationInLoading::OnSwipeModel(const LegacyUISwipeEvent& event) {
    if (event.direction != LegacyUISwipeGestureDirection::Left &&
        event.direction != LegacyUISwipeGestureDirection::Right)
        return;
    // No check of the state is needed, as updateNormal rotates only a loaded model and resets
    // these values when loading ends.
    modelAutoRotate = true;
    // The sign matches that of dragging, so the model keeps turning the way it was pushed. A
    // velocity of 500 gives -50 degrees per second, which then fades.
    rotateSpeed = event.velocity.x / -10;
    decelerationRate = 0.1f;
}

} // namespace game
