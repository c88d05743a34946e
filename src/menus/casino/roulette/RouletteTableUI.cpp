/*
 * Builds the roulette overlay and switches its parts on and off. The constructor sets up the
 * widgets, hides them and places them once, after which the owner shows what the current phase
 * needs. The logo is animated from outside: ShowLogo prepares it, and repeated UpdateLogo calls
 * move, scale and fade it. LocateObjects can be repeated because it computes positions afresh from
 * the screen.
 */
#include "menus/casino/roulette/RouletteTableUI.h"

#include "core/const/msgno/CasinoMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/casino/CasinoResourceCaches.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"

namespace game {
namespace {

// Used both for the size on the canvas and for the area in the sheet, so at scale 1 one sheet
// pixel fills one canvas unit.
constexpr float logoWidth = 1024, logoHeight = 122;

UICanvas& GetRouletteCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }
UICanvas& GetRouletteUpperCanvas() {
    return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE);
}

} // namespace

RouletteTableUI::RouletteTableUI(const FieldContext& context, const CasinoUIResourceCache& resources)
    : exitButton(context, GetRouletteUpperCanvas()),
      cancelButton(*context.uiCreator),
      betMenu(context, resources),
      medalHeader(context),
      getMedals(context),
      betTimer(context, resources),
      areaInfo(context),
      resultInfo(context, resources),
      playerInfo(context, resources),
      _context(context),
      _waitPlayStartLogo(*context.uiCreator),
      _logo(GetRouletteUpperCanvas().getTransform(), {.size = {logoWidth, logoHeight}}, *context.uiCreator) {
    cancelButton.SetParent(GetRouletteCanvas().getTransform());
    cancelButton.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    cancelButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 624, 352, 56, 48);
    // The two borders of 24 leave 8 of the part's 56 pixels to stretch, so the rounded ends keep
    // their shape at a width of 128.
    cancelButton.baseImage.SetNinePatchBorder(24, 0, 24, 0);
    cancelButton.SetSizeAndColliderSize(128, 64);
    cancelButton.SetFontSize(32);
    cancelButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    cancelButton.SetText(context.messageResource->casinoMessage.GetMessage(CasinoMsgNo::ROULETTE_CANCEL_BUTTON_TITLE));
    _waitPlayStartLogo.SetParent(GetRouletteCanvas().getTransform());
    _waitPlayStartLogo.baseImage.SetImage(resources.GetResource(CasinoUIResourceCache::Type::Casino));
    _waitPlayStartLogo.baseImage.SetUVPixel(384, 88, 56, 152);
    _waitPlayStartLogo.baseImage.SetNinePatchBorder(24, 0, 24, 0);
    // The height equals that of the sheet area, so only the width is stretched, from 56 to 460.
    _waitPlayStartLogo.SetSize(460, 152);
    // This is a button widget used as a plain label, so it mustn't react to input.
    // SetEnableControl leaves it out for the same reason.
    _waitPlayStartLogo.SetEnableControl(false);

    exitButton.SetActive(false);
    HideWait();
    _logo.SetImage(resources.GetResource(CasinoUIResourceCache::Type::Localize));
    HideLogo();
    ShowTable(false);
    LocateObjects();
}

// Only these widgets need an explicit Destroy here. The other members are left to their own
// destructors.
RouletteTableUI::~RouletteTableUI() {
    exitButton.Destroy();
    cancelButton.Destroy();
    _waitPlayStartLogo.Destroy();
    medalHeader.Destroy();
    _logo.Destroy();
}

void RouletteTableUI::ShowTable(bool isShown) {
    betMenu.SetVisiable(isShown);
    playerInfo.SetVisiable(isShown);
    // Hidden even when the table is shown, so the caller has to turn these on after this call, not
    // before.
    betTimer.SetVisiable(false); // the timer, cancel button and payout are only visible during betting
    cancelButton.SetActive(false);
    areaInfo.SetActive(false);
}

void RouletteTableUI::ShowLogo(Logo logo) {
    // The sheet holds the logos in rows of equal size, and only the top edge differs.
    const std::int32_t top = logo == Logo::Start ? 576 : logo == Logo::Win ? 64 : 176;
    _logo.SetUVPixel(0, top, static_cast<std::int32_t>(logoWidth), static_cast<std::int32_t>(logoHeight));
    // Starts at scale 0 before activation, so the last pose of the previous logo doesn't flash up.
    // Nothing can be seen until UpdateLogo sets a larger scale.
    UpdateLogo(0, 0, 1);
    _logo.SetActive(true);
}

void RouletteTableUI::UpdateLogo(float y, float scale, float alpha) {
    _logo.SetPosition(0, y);
    _logo.SetScale(scale);
    _logo.SetAlphaColor(alpha);
}

void RouletteTableUI::ShowWait(std::int32_t message) {
    _waitPlayStartLogo.SetText(_context.messageResource->casinoMessage.GetMessage(message));
    _waitPlayStartLogo.SetActive(true);
}

void RouletteTableUI::SetEnableControl(bool enabled) {
    betMenu.SetEnableControl(enabled);
    exitButton.SetEnableControl(enabled);
    cancelButton.SetEnableControl(enabled);
}

void RouletteTableUI::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float right = coords.getRightX(), bottom = coords.getBottomY();
    exitButton.LocateObjects();
    // The offsets count from the bottom right anchor. With right = 20 and bottom = 10, the button
    // lands at (-220, 170) in landscape and at (-92, 458) in portrait.
    if (Hardware::IsLandscape())
        cancelButton.SetPosition(-200 - right, bottom + 160);
    else
        cancelButton.SetPosition(-72 - right, bottom + 448);
    betMenu.LocateObjects();
    medalHeader.LocateObjects();
    playerInfo.LocateObject();
}

} // namespace game
