/*
 * Draws one seat of the roulette table with its icon, name and medals, and tracks how the player's
 * medals are split between hand and table. SetPlayerInfo fills the seat and computes both amounts,
 * SetMedalNum shifts medals between them, and SetEmpty frees the seat; SetOccupied switches the
 * look in both cases. Update has to be called continually, as it alternates the two amounts in a
 * single text. The seat number selects the images and, with the screen orientation, the place on
 * screen.
 */
#include "menus/casino/roulette/LegacyUIRoulettePlayerInfo.h"

#include "camera/CameraManager.h"
#include "camera/activity/CameraRoulette.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/text/TextGenerator.h"
#include "menus/casino/roulette/RouletteImage.h"
#include "net/message/activity/CasinoMessages.h"
#include "platform/Hardware.h"
#include "platform/math/MathHelper.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

constexpr float seatWidth = 256, seatHeight = 100;
constexpr std::int32_t seatIconWidth = 96, seatIconHeight = 104, seatIconY = 384;
constexpr float halfTurn = std::numbers::pi_v<float>; // half of the display cycle; each half shows one number

} // namespace

// positionID picks the column in the texture: the medal icon of seat 2 starts at 384 + 40 * 2 =
// 464. _root must stay declared before the images, which need its transform while they are
// initialised.
LegacyUIRoulettePlayerInfo::LegacyUIRoulettePlayerInfo(const FieldContext& context,
                                                       const CasinoUIResourceCache& resources, std::int32_t positionID)
    : _positionID(positionID),
      _root(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), "RouletteSeat"),
      _icon(MakeRouletteImage(
          _root.GetTransform(), context, resources,
          {.anchor = RectTransformAnchor::Left, .position = {46, 0}, .size = {seatIconWidth, seatIconHeight}})),
      _medalBack(_root.GetTransform(),
                 {.type = LegacyUIRawImage::ImageType::NinePatch,
                  .slot = UIResource::IMPROVE_COMMON,
                  .part = {42, 196, 40, 40},
                  .border = {19, 19, 19, 19},
                  .anchor = RectTransformAnchor::Left,
                  .position = {166, -24},
                  .size = {164, 40},
                  .color = UIGlobal::IMAGE_COLOR_BLACK},
                 *context.uiCreator),
      _medalIcon(MakeRouletteImage(_root.GetTransform(), context, resources,
                                   {.part = {384 + 40 * positionID, 0, 40, 40},
                                    .anchor = RectTransformAnchor::Left,
                                    .position = {90, -24},
                                    .size = {40, 40}})) {
    MakeRouletteImage(
        _root.GetTransform(), context, resources,
        {.part = {384, 40, 200, 48}, .anchor = RectTransformAnchor::Left, .position = {152, 16}, .size = {190, 48}});
    // The plate was created after the icons and so comes later among the siblings; moving each
    // icon to the last index reverses this. The texts are added afterwards and stay behind the
    // icons in that order.
    for (const LegacyUIRawImage& image : {_icon, _medalIcon}) // the icons overlap the edge of the name plate
        image.GetRectTransform().SetSiblingIndex(_root.GetTransform().GetChildCount() - 1);
    _medalNumText = CustomTextExtension::Place(context.uiCreator->CreateText(), _root.GetTransform(),
                                               {.anchor = RectTransformAnchor::Left,
                                                .position = {238, -24},
                                                .size = {130, 32},
                                                .pivot = {1, 0.5f},
                                                .alignment = engine::TextAnchor::MiddleRight,
                                                .fontSize = 24,
                                                .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    _characterName = CustomTextExtension::Place(context.uiCreator->CreateText(), _root.GetTransform(),
                                                {.position = {24, 20},
                                                 .size = {140, 32},
                                                 .alignment = engine::TextAnchor::MiddleCenter,
                                                 .fontSize = 24,
                                                 .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK});
    CustomTextExtension::SetPlain(*_characterName);
    _root.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _root.SetSize(seatWidth, seatHeight);
    // Comes last because SetEmpty changes images and texts that must exist by then.
    SetEmpty();
    LocateObjects();
}

void LegacyUIRoulettePlayerInfo::LocateObjects() {
    const float top = -54 - UIGlobal::uiScreen->getCoords().getTopY();
    // Landscape has four seats in a row, portrait two rows of two. Seat 3 is at x = 132 + 256 * 3
    // = 900 in landscape, but at x = 132 + 256 = 388 and 100 lower in portrait.
    const std::int32_t seatsInRow = Hardware::IsLandscape() ? 4 : 2;
    _root.SetPosition(132 + seatWidth * static_cast<float>(_positionID % seatsInRow),
                      top - seatHeight * static_cast<float>(_positionID / seatsInRow));
}

// Displayed player

void LegacyUIRoulettePlayerInfo::SetOccupied(bool isOccupied) {
    // Column 0 is for a free seat and the following ones are for the players: seat 2 uses x = 96 *
    // 3 = 288.
    _icon.SetUVPixel(isOccupied ? seatIconWidth * (1 + _positionID) : 0, seatIconY, seatIconWidth, seatIconHeight);
    _icon.SetColor(isOccupied ? UIGlobal::IMAGE_COLOR_WHITE : UIGlobal::GRAYOUT_COLOR);
    _medalBack.SetActive(isOccupied);
    _medalIcon.SetActive(isOccupied);
    _medalNumText->SetActive(isOccupied);
}

void LegacyUIRoulettePlayerInfo::SetEmpty() {
    SetOccupied(false);
    _characterName->SetText("");
    _characterID = 0;
}

void LegacyUIRoulettePlayerInfo::SetPlayerInfo(const CasinoRoulettePlayerParameter& playerInfo) {
    SetOccupied(true);
    _characterID = playerInfo.characterId;
    _characterName->SetText(playerInfo.characterName);
    // The fit depends on the text, so it has to follow each new name.
    CustomTextExtension::FitScaleByTextWidth(*_characterName);
    // totalMedal includes the medals already bet: a total of 500 with bets of 100 and 50 gives 150
    // on the table and 350 in hand. A negative bet or total counts as 0.
    _medalUseNum = 0;
    for (const CasinoRouletteBetPointParameter& betPoint : playerInfo.betPoint)
        _medalUseNum = MathHelper::SafeAdd(_medalUseNum, std::max(betPoint.betMedal, 0));
    _medalNum = MathHelper::SafeAdd(std::max(playerInfo.totalMedal, 0), -_medalUseNum);
    // A quarter of the cycle is the middle of the white phase, so a new player's medals in hand
    // appear first, at full opacity.
    _updateTimeCount = halfTurn / 2;
    Update();
}

// What leaves the hand is taken to be on the table: going from 350 to 300 raises _medalUseNum from
// 150 to 200, and a rise in the hand lowers it.
void LegacyUIRoulettePlayerInfo::SetMedalNum(std::int32_t medalNum) {
    _medalUseNum = MathHelper::SafeAdd(_medalUseNum, MathHelper::SafeAdd(_medalNum, -std::max(medalNum, 0)));
    _medalNum = medalNum;
}

void LegacyUIRoulettePlayerInfo::Update() {
    // Half a turn takes 3 seconds, so the full cycle with both numbers takes 6.
    constexpr float speed = halfTurn / 3, fadeThreshold = 0.3f;
    _updateTimeCount = std::fmod(_updateTimeCount + engine::Time::GetUnscaledDelta() * speed, 2 * halfTurn);
    const bool isOnTable = _updateTimeCount >= halfTurn;
    engine::Color color = isOnTable ? engine::Color{1, 0, 0, 1} : engine::Color::White();
    // The sine is 0 at both ends of each half, so number and colour change while the text is
    // invisible. Dividing by fadeThreshold limits each fade to about 0.3 seconds.
    color.a = std::min(1.f, std::abs(std::sin(_updateTimeCount)) / fadeThreshold);
    _medalNumText->SetText(TextUtil::GetNumberTextWithComma(isOnTable ? _medalUseNum : _medalNum));
    _medalNumText->SetColor(color);
}

engine::Vector3 LegacyUIRoulettePlayerInfo::GetWorldPosition() const {
    const UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU);
    const auto width = static_cast<float>(canvas.getWidth()), height = static_cast<float>(canvas.getHeight());
    const engine::Vector2 position = GetPosition();
    // The seat's y counts down from the top as a negative number, while the viewport runs from 0
    // to 1 from the bottom, hence the added height. On a 1000 by 600 canvas, (132, -54) becomes
    // 232 / 1000 = 0.232 and 476 / 600 = 0.793.
    const engine::Vector3 point = CameraManager::GetCamera().ViewportToWorldPoint(
        {(position.x + 100) / width, (position.y + height - 70) / height,
         CameraManager::GetCameraRoulette().GetDistance()});
    // The projected height is dropped, and the point is put at a fixed height instead.
    return {point.x, 1.01f, point.z};
}

} // namespace game
