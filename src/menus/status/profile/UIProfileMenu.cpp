/*
 * Builds a scrolling page of labelled values about one character and reports taps on three areas
 * of it. The constructor creates the rows, images and tap areas once; SetStatus then writes the
 * current values into them and ends in LocateObjects, which shows, hides and stacks them depending
 * on whether the character is the player. Taps arrive through OnPointerUp, which records them in
 * three flags that the owner polls and clears with the GetPushed methods. The rows are found by
 * ItemType, so the order in which they are created has to match that enum.
 */
#include "menus/status/profile/UIProfileMenu.h"

#include "character/runtime/Character.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterWorldMapData.h"
#include "data/master/social/MasterTrophyData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "menus/status/profile/LegacyUIStatusWindow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"

#include <utility>

namespace game {
namespace {

using ProfileLabel = StatusMenuMsgNo;
using ProfileValue = LegacyUIStatusWindow::StatusType;
using engine::TextAnchor;

// Positions with this anchor count from the top left corner of the scroll content, so y becomes
// more negative further down the page.
constexpr auto upperLeftCorner = RectTransformAnchor::Top | RectTransformAnchor::Left;
constexpr float profileRowHeight = 63, leftColumn = 65, rightColumn = 330, moodWidth = 465, moodHeight = 130;
constexpr float labelOffset = 50; // to the left of the column
constexpr float walletY = -32;    // vertical position below the wallet's label

// Tests the event's position through the camera that the press hit. Inactive areas are refused
// first, so an area that LocateObjects has switched off, such as the edit area on the partner's
// page, can't be pushed.
bool IsOnArea(const LegacyUIRawImage& area, const engine::PointerEvent& event) {
    return area.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                  area.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

} // namespace

UIProfileMenu::UIProfileMenu(engine::RectTransform& parent, const StatusMenuContext& context)
    : UIProfilePage(parent, "ProfileMenu", context),
      _scrollArea(GetTransform(), "ScrollArea"),
      _homePointImage(LegacyUIRawImage::ImageType::ClipRect, *context.fieldContext.uiCreator),
      _moodImage(LegacyUIRawImage::ImageType::NinePatchClipRect, *context.fieldContext.uiCreator),
      _editImage(LegacyUIRawImage::ImageType::ClipRect, *context.fieldContext.uiCreator),
      _jobArea(LegacyUIRawImage::ImageType::ClipRect, *context.fieldContext.uiCreator),
      _trophyArea(LegacyUIRawImage::ImageType::ClipRect, *context.fieldContext.uiCreator),
      _editArea(LegacyUIRawImage::ImageType::ClipRect, *context.fieldContext.uiCreator) {
    const LegacyUICreator& uiCreator = *context.fieldContext.uiCreator;
    // The height of 470 is provisional, because SetSize replaces it once the page's size is known.
    // Passing this page as the listener is what brings pointer events to OnPointerUp.
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, 170, 40, ScrollAreaWidth, 470,
                                       *this, uiCreator);
    // The rows are fixed objects that LocateObjects places by hand, and UpdateItem is empty, so
    // there are no cells that the list could refill while scrolling.
    _scrollArea.SetReuse(false);
    // These twelve calls must stay in the order of ItemType, since each one appends to _items and
    // later code looks rows up by that enum. A row inserted here without its enumerator would
    // shift the values of the rows after it.
    CreateItem(ProfileLabel::PROFILE_MENU_NAME, 170, {110, 0}, TextAnchor::MiddleCenter);
    CreateItem(ProfileLabel::PROFILE_MENU_ID, 160, {78, 0}, TextAnchor::MiddleCenter);
    CreateItem(ProfileLabel::PROFILE_MENU_TROPHY, 300, {175, 0}, TextAnchor::MiddleCenter);
    CreateItem(ProfileLabel::PROFILE_MENU_TOTAL_POWER, 170, {110, 0}, TextAnchor::MiddleRight);
    CreateItem(ProfileLabel::PROFILE_MENU_JOB, 170, {110, 0}, TextAnchor::MiddleCenter);
    CreateItem(ProfileLabel::PROFILE_MENU_LEVEL, 66, {125, 0}, TextAnchor::MiddleRight);
    CreateItem(ProfileLabel::STATUS_MENU_MSG_STATUS_EXP, 170, {110, 0}, TextAnchor::MiddleRight);
    CreateItem(ProfileLabel::STATUS_MENU_MSG_STATUS_NEXT_EXP, 125, {98, 0}, TextAnchor::MiddleRight);
    CreateItem(ProfileLabel::PROFILE_MENU_BOND, 170, {110, 0}, TextAnchor::MiddleCenter);
    CreateItem(ProfileLabel::PROFILE_MENU_FABORABILITY, 170, {110, 0}, TextAnchor::MiddleRight);
    CreateItem(ProfileLabel::PROFILE_MENU_LIKE, 200, {95, walletY}, TextAnchor::MiddleRight);
    CreateItem(ProfileLabel::PROFILE_MENU_CASINOMEDAL, 200, {95, walletY}, TextAnchor::MiddleRight);
    // Icons are attached after the last CreateItem call because AddIcon looks its row up in
    // _items.
    AddIcon(Like, CostIconType::Like);
    AddIcon(CasinoMedal, CostIconType::CasinoMedal);

    engine::RectTransform& content = _scrollArea.GetContentRectTransform();
    for (LegacyUIRawImage* const image :
         {&_homePointImage, &_moodImage, &_editImage, &_jobArea, &_trophyArea, &_editArea}) {
        image->SetParent(content);
        image->SetAnchor(upperLeftCorner);
        // This is the shared default texture; the home point image gets the world map icons
        // instead further down.
        image->SetImage(UIResource::getResource(UIResource::IMPROVE_COMMON));
    }
    // The tap areas are made invisible but stay active, because IsOnArea rejects inactive ones.
    for (const auto& [area, size] : {std::pair{&_jobArea, engine::Vector2{270, 60}},
                                     {&_trophyArea, engine::Vector2{80, 60}},
                                     {&_editArea, engine::Vector2{50, 50}}}) {
        area->SetSize(size.x, size.y);
        area->SetVisible(false);
    }
    // The visible button and its text are children of the trophy area, so LocateObjects only has
    // to move and toggle the area itself.
    LegacyUIRawImage button =
        StatusMenuParts::CreateImage(LegacyUIRawImage::ImageType::NinePatchClipRect, _trophyArea.GetRectTransform(),
                                     StatusMenuParts::Button, uiCreator);
    button.SetSize(80, 42);
    button.SetColor(UIGlobal::IMAGE_COLOR_ORANGE);
    StatusMenuParts::CreateText(_trophyArea.GetRectTransform(), {.alignment = TextAnchor::MiddleCenter, .fontSize = 20},
                                uiCreator, true)
        .SetText(context.GetText(ProfileLabel::PROFILE_MENU_CHANGE));
    _homePointText = CreateLabel(ProfileLabel::PROFILE_MENU_HOME_POINT);
    _homePointImage.SetImage(UIResource::getResource(UIResource::WORLDMAP_ICON));
    _homePointImage.SetSize(80, 80);
    // Stays hidden until SetMapId has found a place to show.
    _homePointImage.SetActive(false);
    _moodNameText = CreateLabel(ProfileLabel::PROFILE_MENU_COMMENT);
    StatusMenuParts::SetPart(_moodImage, StatusMenuParts::Field);
    _moodImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    _moodImage.SetSize(moodWidth, moodHeight);
    StatusMenuParts::SetPart(_editImage, {140, 236, 44, 44});
    // The icon is smaller than its 50 by 50 tap area, which LocateObjects centres on the same
    // position to make it easier to hit.
    _editImage.SetSize(33, 33);
    // The offset is half of the text box, 450 / 2 and 105 / 2. The box is 15 narrower and 25 lower
    // than the mood field, which keeps the text off the border.
    _moodText = StatusMenuParts::CreateText(
        _moodImage.GetRectTransform(),
        {.position = {-225, 52.5f}, .size = {450, 105}, .alignment = TextAnchor::UpperLeft}, uiCreator, true);
}

// The scroll area sits under this page's transform, so it is destroyed before the page itself.
void UIProfileMenu::Destroy() {
    _scrollArea.Destroy();
    UIProfilePage::Destroy();
}

// Appends a row whose index is the number of rows created before it. The local reference must not
// be kept beyond this call, as the next emplace_back may move the rows to new memory.
void UIProfileMenu::CreateItem(std::int32_t name, float width, engine::Vector2 offset, TextAnchor alignment) {
    UIProfileItem& item = _items.emplace_back(_scrollArea.GetContentRectTransform(), *_context.fieldContext.uiCreator);
    item.SetName(_context.GetText(name));
    item.SetBaseWidth(width);
    item.SetBaseOffset(offset.x, offset.y);
    item.SetAlignment(alignment);
}

void UIProfileMenu::AddIcon(ItemType type, CostIconType icon) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::ClipRect, *_context.fieldContext.uiCreator);
    // As a child of the row, the icon follows its position and its active state without further
    // code.
    image.SetParent(*_items[type].rectTransform);
    image.SetImage(UIResource::getResource(UIResource::COMMON_2));
    LegacyUIUtil::SetCostIcon(icon, image);
    image.SetSize(45, 45);
    // Uses the same vertical offset as the wallet's value, so that icon and amount share a line
    // below the label.
    image.SetPosition(15, walletY);
}

// Creates a caption that has no value box, for the images that aren't part of _items. The
// constructor keeps the returned reference so that LocateObjects can place the caption.
CustomText& UIProfileMenu::CreateLabel(std::int32_t name) {
    CustomText& label =
        StatusMenuParts::CreateText(_scrollArea.GetContentRectTransform(),
                                    {.anchor = upperLeftCorner, .alignment = TextAnchor::MiddleLeft, .fontSize = 20},
                                    *_context.fieldContext.uiCreator, true);
    label.SetText(_context.GetText(name));
    return label;
}

void UIProfileMenu::SetSize(float width, float height) {
    UIProfilePage::SetSize(width, height);
    // With a height of 600 the area gets 600 - 5 - 75 = 520, and its centre moves up by (75 - 5) /
    // 2 = 35. That leaves 5 free above it and 75 below.
    _scrollArea.SetScrollAreaAndScrollbarSize(ScrollAreaWidth, height - HeaderSize - FooterSize);
    _scrollArea.SetPosition(0, (FooterSize - HeaderSize) / 2);
}

// Reading a flag also clears it, so a push is handled once even if the owner polls in each frame.
bool UIProfileMenu::GetPushedEditMoodButton() { return std::exchange(_editMoodButtonPushed, false); }

bool UIProfileMenu::GetPushedJobButton() { return std::exchange(_jobButtonPushed, false); }
bool UIProfileMenu::GetPushedTrophyButton() { return std::exchange(_trophyButtonPushed, false); }

// Overwrites the three flags on each release, including with false. A push therefore has to be
// polled before the next release, or it is lost.
void UIProfileMenu::OnPointerUp(const engine::PointerEvent& event, std::int32_t) {
    _jobButtonPushed = IsOnArea(_jobArea, event);
    _trophyButtonPushed = IsOnArea(_trophyArea, event);
    _editMoodButtonPushed = IsOnArea(_editArea, event);
}

// Writes values into hidden rows too, such as the wallets on the partner's page, and leaves it to
// LocateObjects to decide what is seen. It can be called again at any time, because it only
// refills objects that the constructor made.
void UIProfileMenu::SetStatus() {
    const FieldContext& field = _context.fieldContext;
    const CharacterData& data = _context.GetCharacterData();
    const CharacterStatus& status = _context.GetStatus();
    const UserData& userData = *field.userData;
    const auto getNumber = [&](ProfileValue value) {
        return LegacyUIStatusWindow::GetStatusValue(status, value, *field.gameConfigData);
    };
    _items[Name].SetValue(data.name);
    _items[Id].SetValue(std::to_string(data.id));
    // The lookup gives null when the player's trophy id has no entry, and the row then shows the
    // text for no title.
    const TrophyData* const trophy =
        field.masterDatas->masterTrophyData->GetById(userData.usableTrophyData.playerTrophyId);
    _items[Trophy].SetValue(trophy ? trophy->name : _context.GetText(ProfileLabel::TROPHY_TITLE_NONE));
    _items[TotalPower].SetValue(TextUtil::GetNumberTextWithComma(getNumber(ProfileValue::TotalPower)));
    SetMapId(field.saveData->fieldData.respawnMapId);
    // An unknown job leaves the value blank instead of dereferencing null.
    const JobData* const job = field.masterDatas->masterJobData->GetById(status.growth.jobId);
    _items[Job].SetValue(job ? job->jobName : "");
    _items[Level].SetValue(std::to_string(status.growth.baseLevel));
    _items[Exp].SetValue(std::to_string(getNumber(ProfileValue::Exp)));
    // Widening the first operand makes the subtraction run in 64 bits. With 1500 needed and 1200
    // gained, the row shows 300.
    _items[NextExp].SetValue(std::to_string(std::int64_t{status.growth.baseNextExp} - status.growth.baseExp));
    _items[Bond].SetValue(userData.activeBondData.activeBondName);
    _items[Like].SetValue(TextUtil::GetNumberTextWithComma(userData.inventory.likePoint.money));
    _items[CasinoMedal].SetValue(TextUtil::GetNumberTextWithComma(userData.inventory.casinoMedal.money));
    _items[Favorability].SetValue(TextUtil::GetNumberTextWithComma(data.favorability));
    _moodText->SetText(userData.profile);
    // The player is recognised by address, not by id. The context must therefore return the save
    // data's own object, as a copy would be laid out as the partner.
    LocateObjects(&data == &field.saveData->GetPlayer());
}

// Shows the map's image from the world map.
void UIProfileMenu::SetMapId(std::int32_t mapId) {
    constexpr std::int32_t iconSize = 104, iconsInRow = 9;
    const MasterDatas& masterDatas = *_context.fieldContext.masterDatas;
    // The id is first converted to its display id, and the map found with that leads to the place
    // whose icon is used.
    const MapData* const map = masterDatas.masterMapData->GetById(FieldData::GetDisplayId(mapId));
    const WorldMapData* const place = map ? masterDatas.masterWorldMapData->GetById(map->placeId) : nullptr;
    // A missing map or place ends the method here, before place is dereferenced.
    if (!place)
        return;
    // Place ids count from 1, while the icon grid counts from 0.
    const std::int32_t icon = place->id - 1;
    // Icons fill the sheet row by row, nine in each. Place 1 gives the pixel position (0, 104),
    // place 9 gives (832, 104) and place 10 starts the next row at (0, 208).
    _homePointImage.SetUVPixel(icon % iconsInRow * iconSize, (icon / iconsInRow + 1) * iconSize, iconSize, iconSize);
    _homePointImage.SetActive(true);
}

// Toggles the parts that differ between player and partner, then stacks the rows from top to
// bottom with a running y. Rows that are left out take no space, so the content height has to be
// worked out again each time.
void UIProfileMenu::LocateObjects(bool isPlayer) {
    // The trophy row also depends on the network version; without it, the rows below move up by
    // one row height.
    const bool hasTrophy = isPlayer && _context.IsNetworkVersionLater(NetworkVersionConstant::PlayerTrophyVer);
    _items[Trophy].SetActive(hasTrophy);
    _trophyArea.SetActive(hasTrophy);
    _items[Like].SetActive(isPlayer);
    _items[CasinoMedal].SetActive(isPlayer);
    _items[Favorability].SetActive(!isPlayer);
    _moodImage.SetActive(isPlayer);
    _editImage.SetActive(isPlayer);
    _editArea.SetActive(isPlayer);
    _moodNameText->SetActive(isPlayer);

    float y = -65;
    // Captures y by reference, so each call moves the position for the rows that follow.
    const auto nextRow = [&] { y -= profileRowHeight; };
    _items[Name].SetPosition2(leftColumn, y);
    _items[Id].SetPosition2(rightColumn, y);
    nextRow();
    if (hasTrophy) {
        _items[Trophy].SetPosition2(leftColumn, y);
        _trophyArea.SetPosition(440, y);
        nextRow();
    }
    _items[TotalPower].SetPosition2(leftColumn, y);
    _homePointText->SetPosition(rightColumn - labelOffset, y);
    _homePointImage.SetPosition(rightColumn + 110, y);
    nextRow();
    _items[Job].SetPosition2(leftColumn, y);
    // The job area lies over the job row and isn't switched off for the partner, so job pushes are
    // reported on both pages.
    _jobArea.SetPosition(133, y);
    _items[Level].SetPosition2(rightColumn, y);
    nextRow();
    _items[Exp].SetPosition2(leftColumn, y);
    _items[NextExp].SetPosition2(rightColumn, y);
    nextRow();
    _items[Bond].SetPosition2(leftColumn, y);
    nextRow();
    // From here y no longer moves by the common row height: the wallets need 70 because their
    // amounts sit below their labels, and the tall mood field needs more.
    if (isPlayer) {
        constexpr float moodX = 255;
        _items[Like].SetPosition2(leftColumn, y);
        y -= 70;
        _items[CasinoMedal].SetPosition2(leftColumn, y);
        y -= 168;
        _moodNameText->SetPosition(moodX - 185 - labelOffset, y + 80);
        _editImage.SetPosition(moodX + 205, y + 85);
        _editArea.SetPosition(moodX + 205, y + 85);
        _moodImage.SetPosition(moodX, y);
    } else {
        _items[Favorability].SetPosition2(leftColumn, y);
        // Leaves room below the last row, since the height calculation treats y as the centre of a
        // mood field here too.
        y -= 140;
    }
    // The content ends half a mood field below y. For a player with the trophy row y ends at -681,
    // which gives 65 + 681 = 746; for the partner it ends at -520, which gives 585.
    _scrollArea.SetContentSize(ScrollAreaWidth, moodHeight / 2 - y);
    _scrollArea.InitListSpecify(0);
    _scrollArea.SetPrevScrollPosition();
}

} // namespace game
