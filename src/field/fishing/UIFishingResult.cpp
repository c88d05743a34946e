/*
 * Shows the name, rarity and size of a catch in a panel that slides in from the left.
 * SetTextExplanation stores the contents and show applies them and restarts the slide, so they
 * must be called in that order; updateNormal then advances the slide each frame. Each move goes
 * through setPosition, which also lays out the rows and the rarity display, as that display has a
 * transform of its own.
 */
#include "field/fishing/UIFishingResult.h"

#include "core/const/msgno/FishingMsgNo.h"
#include "core/math/EaseHelper.h"
#include "core/message/Message.h"
#include "engine/app/Time.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>

namespace game {
namespace {

constexpr float kResultSlideTime = 0.15f, kMostNameWidth = 198;
constexpr std::int32_t kResultRowWidth = 268, kFirstResultRow = 460, kResultRowDistance = 80;
constexpr engine::Color kResultTitleColor = engine::Color32(193, 193, 193, 255),
                        kResultValueColor = engine::Color32(49, 49, 49, 255);

} // namespace

UIFishingResult::UIFishingResult(UICanvas& canvas, const Message& fishingMessage, const LegacyUICreator& creator)
    : UIBase(canvas), message(fishingMessage), uiCreator(creator) {
    setSize(WIDTH, HEIGHT);
}

void UIFishingResult::createObjects() {
    // Indexed by row, so the order must match RowId and there must be a title for each row.
    const std::int32_t titles[] = {FishingMsgNo::FISHING_RESULT, FishingMsgNo::FISHING_RARITY,
                                   FishingMsgNo::FISHING_SIZE};
    for (std::size_t i = 0; i < rows.size(); ++i) {
        Row& row = rows[i];
        row.base = addUI<UIWrapImage>(UICanvas::NINE_PATCH);
        row.base->setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
        row.base->setUVPixel(384, 184, 112, 70);
        row.base->setNinePatchBorder(56, 0, 48, 0);
        row.title = addUI<UIWrapText>();
        row.title->setAnchor(POSX::LEFT, POSY::CENTER);
        row.title->setColor(kResultTitleColor);
        row.title->setText(message.GetMessage(titles[i]));
        row.value = addUI<UIWrapText>();
        row.value->setAnchor(POSX::RIGHT, POSY::CENTER);
        row.value->setColor(kResultValueColor);
    }
    rarityPlace.emplace(uiCanvas->getTransform(), "Rarity");
    rarityPlace->SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _rarity.emplace(rarityPlace->GetTransform(), uiCreator);
    _rarity->SetMargin(-30);
    _rarity->SetPosition(0, 0);
    // Stays hidden until show has a rarity to display.
    rarityPlace->SetActive(false);
}

void UIFishingResult::destroyObjects() {
    // Unlike the rows, the rarity display wasn't created with addUI, so it is destroyed
    // explicitly.
    if (rarityPlace)
        rarityPlace->Destroy();
}

void UIFishingResult::SetTextExplanation(std::string_view name, std::int32_t rarity, ItemAwakenType awaken,
                                         std::string_view sizeText) {
    UIWrapText& nameText = *rows[Name].value;
    nameText.setText(name);
    // Shrinks long names to fit but never enlarges short ones: a width of 264 gives 198 / 264 =
    // 0.75. The minimum width of 1 prevents a division by zero for an empty name.
    const float scale = std::min(kMostNameWidth / static_cast<float>(std::max(nameText.getTextWidth(), 1)), 1.f);
    nameText.setScale(scale, scale, true);
    rows[Size].value->setText(sizeText);
    iRarity = rarity;
    awakenType = awaken;
}

void UIFishingResult::show(bool hasRarity, bool hasSize) {
    // Moves the panel back to its starting point before it resumes, so it doesn't flash up where
    // the last slide ended.
    animTime = relativePosX = 0;
    updatePosition();
    resume();
    // A rarity of 0 hides this row even if hasRarity is set. The row with the name isn't switched
    // here.
    showRow(Rarity, hasRarity && iRarity > 0);
    showRow(Size, hasSize);
    rarityPlace->SetActive(hasRarity);
    _rarity->SetAwaken(awakenType);
    _rarity->SetRareRank(iRarity);
}

void UIFishingResult::showRow(RowId id, bool isShown) const {
    const Row& row = rows[id];
    for (UIBase* const part : std::initializer_list<UIBase*>{row.base.get(), row.title.get(), row.value.get()})
        part->setShowFlag(isShown);
}

void UIFishingResult::updateNormal() {
    if (relativePosX >= WIDTH)
        return;
    animTime += engine::Time::GetDelta();
    // The limit of 1 makes the slide end exactly at WIDTH, which the check above relies on to
    // stop. Halfway through, after 0.075 seconds, the panel has already covered 87.5 percent of
    // the way.
    relativePosX = WIDTH * EaseHelper::CubicEaseOut(std::min(animTime / kResultSlideTime, 1.f));
    updatePosition();
}

void UIFishingResult::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIBase::afterCalledSetSuspendOrSetDestroy(suspend);
    if (rarityPlace)
        rarityPlace->SetActive(false);
}

void UIFishingResult::updatePosition() {
    // The centre moves from -WIDTH / 2, just outside the left edge, to WIDTH / 2.
    setPosition(static_cast<std::int32_t>(relativePosX) - WIDTH / 2, UIGlobal::uiScreen->getTopY() + HEIGHT / 2);
}

void UIFishingResult::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    // The base class may be positioned before createObjects has filled the rows; rarityPlace is
    // created last there, so its presence means that the rows exist.
    if (!rarityPlace)
        return;
    // Added to the width of each row and to the position of its texts, so the background still
    // reaches the edge while the texts move inwards.
    const std::int32_t inset = static_cast<std::int32_t>(uiCanvas->getCoords().getLeftX());
    std::int32_t middle = getTopY() + kFirstResultRow;
    for (const Row& row : rows) {
        row.base->setSize(inset + kResultRowWidth, 72);
        row.base->setPosition(getLeftX() + row.base->getWidth() / 2 - 12, middle);
        row.title->setPosition(getLeftX() + inset + 47, middle - 15);
        row.value->setPosition(getLeftX() + inset + 241, middle + 19);
        middle += kResultRowDistance;
    }
    // The vertical position is negated because this transform counts upwards, whereas the widgets
    // count downwards. The 562 lies near the second row, at 460 + 80 = 540, and must be adjusted
    // if the row constants change.
    rarityPlace->SetPosition(static_cast<float>(getLeftX() + inset + 220), static_cast<float>(-getTopY() - 562));
}

} // namespace game
