/*
 * Shows the player's stamps or emotes as a grid of icons that scrolls sideways, with one tab for
 * all unlocked entries and one for favourites. UpdateItemList selects the mode, and ShowTab then
 * fills the list through GetIcons and restores the scroll position stored for that tab. The table
 * view calls back into UpdateItem to fill its cells, and into the pointer methods for taps, which
 * end in pointerUpCallBack. Update must run regularly, because it polls the arrows and tabs, loads
 * the icons and cancels a press when the list moves.
 */
#include "ui/textinput/chat/LegacyUIStampEmotionItemList.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

constexpr float kMiddle = 26;     // vertical centre of the background
constexpr float kTopToIcons = 11; // distance from the background's upper edge to the icons
constexpr engine::Color kChosenText = engine::Color32(255, 255, 204, 255);
constexpr engine::Color kChosenOutline = engine::Color32(180, 77, 6, 255);

} // namespace

// CreateBackground already runs in the initializer list and reads _context, so _context must be
// initialised before _backgroundImage.
LegacyUIStampEmotionItemList::LegacyUIStampEmotionItemList(engine::RectTransform& parent, const UIChatContext& context)
    : LegacyUIObjectBase(parent, "StampEmotion"),
      _context(context),
      _backgroundImage(CreateBackground()),
      _list(*_rectTransform, "List") {
    CreateTabs();
    // Half the difference of the heights makes the upper edges of list and background meet, and
    // kTopToIcons then moves the list down from there.
    _list.SetPosition(0, kMiddle + (Height - ScrollAreaHeight) / 2.f - kTopToIcons);
    _list.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Horizontal, LegacyUIStampEmotionItem::Width,
                                 LegacyUIStampEmotionItem::Height, ScrollAreaWidth, ScrollAreaHeight, *this,
                                 context.uiCreator);
    _list.SetScrollBarOffset(-14);
    _list.SetScrollbarSize(360);
    _list.SetVisibleArrow(false);
    // Creates a fixed set of ShowMenuNum cells, which UpdateItem fills with data. They all load
    // their icons through the same resource manager.
    _list.CreateMenuItems(ShowMenuNum, [&] {
        return std::make_unique<LegacyUIStampEmotionItem>(_list.GetContentRectTransform(), _uiResourceManager,
                                                          context.uiCreator);
    });
    _emptyListText = CustomTextExtension::Place(context.uiCreator.CreateText(), _list.GetTransform(),
                                                {.size = {ScrollAreaWidth, ScrollAreaHeight},
                                                 .alignment = engine::TextAnchor::UpperLeft,
                                                 .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    _leftArrow = CreateArrow(-220, 0);
    _rightArrow = CreateArrow(220, 180);
}

LegacyUIRawImage LegacyUIStampEmotionItemList::CreateBackground() const {
    LegacyUIRawImage background(LegacyUIRawImage::ImageType::NinePatch, _context.uiCreator);
    background.SetParent(*_rectTransform);
    background.SetPart(UIResource::IMPROVE_COMMON, 426, 290, 16, 10);
    background.SetNinePatchBorder(8, 0, 8, 8);
    background.SetSize(Width, Height);
    background.SetPosition(0, kMiddle);
    background.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    background.SetAlphaColor(UIGlobal::ALPHA_50);
    return background;
}

void LegacyUIStampEmotionItemList::CreateTabs() {
    for (auto& tab : _tabButtons) {
        tab = std::make_unique<LegacyUIRawImageButton>(_context.uiCreator);
        tab->SetParent(*_rectTransform);
        tab->baseImage.SetImage(UIResource::getResource(UIResource::IMPROVE_COMMON));
        tab->SetFontSize(UIGlobal::FONTSIZE_BIT_SMALL);
        tab->SetTextOutlineEnabled(true);
    }
}

std::unique_ptr<LegacyUIRawImageButton> LegacyUIStampEmotionItemList::CreateArrow(float x, float angle) {
    auto arrow = std::make_unique<LegacyUIRawImageButton>(LegacyUIRawImage::ImageType::Normal, _context.uiCreator);
    arrow->SetParent(*_rectTransform);
    arrow->baseImage.SetPart(UIPreset::GetCommonTexture(), 920, 288, 32, 32);
    arrow->baseImage.SetRotation(angle);
    arrow->SetSize(32, 32);
    // The touch area is as tall as the list, so the player doesn't have to hit the small arrow
    // exactly.
    arrow->SetColliderSize(32, ScrollAreaHeight);
    arrow->SetPosition(x, kMiddle);
    return arrow;
}

void LegacyUIStampEmotionItemList::Destroy() {
    _list.Destroy();
    LegacyUIObjectBase::Destroy();
    // The images go last, because the cells use them until the list is destroyed.
    _uiResourceManager.deleteAll();
}

// Images of stamps and emotes

UIStampEmotionItemData LegacyUIStampEmotionItemList::GetIcon(const StampData& stamp) const {
    // Stamps have a separate file for each language, while emotes use the same file name for all.
    // Both carry the mode in their data, so that the receiver of a tap can tell a stamp from an
    // emote with the same id.
    return {_status, stamp.id, _context.saveData.GetLanguagePath(stamp.fileName), stamp.fileName + "_a"};
}
UIStampEmotionItemData LegacyUIStampEmotionItemList::GetIcon(const EmotionData& emotion) const {
    return {_status, emotion.id, emotion.iconFileName, emotion.iconFileName + "_a"};
}

// Lists the favourites. The player selects the slot of each favourite, so there can be empty slots.
template <class Table>
LegacyUIStampEmotionItemList::Icons LegacyUIStampEmotionItemList::GetFavorites(const FavoriteList& favorites,
                                                                               const Table& table) const {
    Icons icons;
    // Without favourites the result is empty rather than a row of empty slots, so that ShowTab can
    // show its message instead.
    if (favorites.favoriteList.empty())
        return icons;
    icons.resize(FavoriteList::FavoriteMax);
    // The stored sortIndex starts at 1, so a favourite with sortIndex 3 goes to icons[2]. Entries
    // with an unknown id or an index outside the range are skipped, and their slots keep the id 0,
    // which UpdateItem hides. If two favourites have the same index, the later one wins.
    for (const FavoriteData& favorite : favorites.favoriteList)
        if (const auto* row = table.GetById(favorite.id);
            row && favorite.sortIndex >= 1 && favorite.sortIndex <= FavoriteList::FavoriteMax)
            icons[static_cast<std::size_t>(favorite.sortIndex) - 1] = GetIcon(*row);
    return icons;
}

LegacyUIStampEmotionItemList::Icons LegacyUIStampEmotionItemList::GetIcons(TabType tab) const {
    const MasterStampData& stamps = *_context.masterDatas.masterStampData;
    const MasterEmotionData& emotions = *_context.masterDatas.masterEmotionData;
    const UserData& user = _context.userData;
    // The mode decides which tables are read, so _status must be set before this is called.
    const bool isStamp = _status == ChangingChatStatus::Stamp;
    if (tab == TabType::Favorite)
        return isStamp ? GetFavorites(user.stampFavorite, stamps) : GetFavorites(user.emotionFavorite, emotions);
    Icons icons;
    if (isStamp) {
        // The icons appear in the order of the master table, without gaps for locked entries.
        for (const StampData& stamp : stamps.records)
            if (user.usableStampData.IsStampUnlock(&stamp))
                icons.push_back(GetIcon(stamp));
    } else {
        for (const EmotionData& emotion : emotions.records)
            if (user.usableEmotionData.IsEmotionUnlockForFlag(&emotion, _context.saveData))
                icons.push_back(GetIcon(emotion));
    }
    return icons;
}

// Changing the mode and tab

void LegacyUIStampEmotionItemList::UpdateItemList(ChangingChatStatus status) {
    const auto keep = [this] { GetMode().scroll[static_cast<std::size_t>(GetMode().tab)] = GetScroll(); };
    // The position must be stored while the old list is still shown, since ShowTab replaces the
    // data and scrolls to another position.
    keep();
    _status = status;
    const bool isStamp = status == ChangingChatStatus::Stamp;
    const Message& message = _context.message.fieldMessage;
    GetTabButton(TabType::Default)
        .SetText(message.GetMessage(isStamp ? FieldMsgNo::FIELD_MSG_CHAT_STAMP : FieldMsgNo::FIELD_MSG_CHAT_EMOTION));
    GetTabButton(TabType::Favorite).SetText(message.GetMessage(FieldMsgNo::FIELD_MSG_CHAT_STAMP_TAB_FAVORITE));
    // Whether this tab is active must be settled before LocateTabs and ShowTab run, because both
    // use it to tell whether there are one or two tabs.
    GetTabButton(TabType::Favorite)
        .SetActive(_context.gameConfigData.IsNetworkVersionLater(isStamp ? NetworkVersionConstant::StampSortingVer
                                                                         : NetworkVersionConstant::EmotionSortingVer));
    LocateTabs();
    ShowTab(GetMode().tab);
}

void LegacyUIStampEmotionItemList::ChangeTab(TabType tab) {
    // ShowTab overwrites the current tab, so the position of the old one has to be stored first.
    GetMode().scroll[static_cast<std::size_t>(GetMode().tab)] = GetScroll();
    ShowTab(tab);
}

void LegacyUIStampEmotionItemList::ShowTab(TabType tab) {
    GetMode().tab = tab;
    // A tab is highlighted only if there are two to choose from. A single tab keeps the normal
    // colours and looks like a heading.
    for (const auto& button : _tabButtons) {
        const bool chosen =
            button == _tabButtons[static_cast<std::size_t>(tab)] && GetTabButton(TabType::Favorite).IsActive();
        button->SetBaseColor(chosen ? UIGlobal::IMAGE_COLOR_ORANGE : UIGlobal::IMAGE_COLOR_BLACK);
        button->baseImage.SetAlphaColor(UIGlobal::ALPHA_75);
        button->SetTextColor(chosen ? kChosenText : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        button->SetTextOutlineColor(chosen ? kChosenOutline : UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    }

    // The pressed cell is about to receive other data, so a touch that is still down must not
    // count as a tap on the new entry.
    DeselectButton();
    _list.SetData(GetIcons(tab));
    // Adding 1 rounds up the number of columns when there are two rows: 5 icons then need (5 + 1)
    // / 2 = 3 columns, and the last one is half full.
    _list.InitList((_list.GetDataCount() + 1) / ScrollRow, ScrollRow, _list.GetDataCount());
    const std::int32_t emptyText = _status == ChangingChatStatus::Stamp ? 113 : 114;
    _emptyListText->SetText(_context.message.fieldMessage.GetMessage(emptyText));
    _emptyListText->SetActive(tab == TabType::Favorite && _list.GetDataCount() == 0);
    // Restored only after InitList has set up the list for the new number of entries.
    _list.SetScrollPosition(GetMode().scroll[static_cast<std::size_t>(tab)], 0);
    // Updates the arrows now, so that they don't show the state of the previous tab until the next
    // Update.
    UpdateScrollArea();
}

// Positions the tabs. They share a background with two round ends, even if there is only one tab.
void LegacyUIStampEmotionItemList::LocateTabs() {
    const bool single = !GetTabButton(TabType::Favorite).IsActive();
    const float width = single ? Width : Width / 2.f;
    for (std::size_t i = 0; i < TabCount; ++i) {
        LegacyUIRawImageButton& tab = *_tabButtons[i];
        // The image is 48 pixels wide, with a round end on each side. A single tab uses all of it,
        // while two tabs use the left half from 112 and the right half from 136.
        tab.baseImage.SetUVPixel(i == 0 ? 112 : 136, 0, single ? 48 : 24, 24);
        // The border is 22 at a round end and 1 at the straight edge where the two tabs meet, so
        // that stretching a tab doesn't distort its round end.
        tab.baseImage.SetNinePatchBorder(i == 0 ? 22 : 1, 22, single || i == 1 ? 22 : 1, 1);
        tab.SetSizeAndColliderSize(width, TabHeight);
        // Two tabs lie side by side around the centre: with a width of 200 each, they are at -100
        // and 100. Their lower edge touches the upper edge of the background.
        tab.SetPosition(single ? 0 : (static_cast<float>(i) - 0.5f) * width, kMiddle + (Height + TabHeight) / 2.f);
    }
}

// Updating and tapping the cells

void LegacyUIStampEmotionItemList::UpdateItem(std::int32_t showIndex, std::int32_t allIndex) {
    LegacyUIStampEmotionItem& cell = _list.GetItem(showIndex);
    // The index can lie past the end if the last column isn't full, so it must be checked before
    // the data is read. Empty favourite slots have the id 0 and are hidden too, but keep their
    // place in the grid.
    const bool shown = allIndex < _list.GetDataCount() && _list.GetData(allIndex).id != 0;
    if (shown)
        cell.SetData(_list.GetData(allIndex));
    cell.SetActive(shown);
}

void LegacyUIStampEmotionItemList::OnPointerDown(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    DeselectButton();
    // Update compares the position with this one to find out whether the touch has become a
    // scroll.
    _pressScroll = GetScroll();
    _selectingButton = _list.FindItem(event);
    if (_selectingButton)
        _selectingButton->SetSelected(true);
}

// If the touch has scrolled the list, no cell is pressed any more.
void LegacyUIStampEmotionItemList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    // DeselectButton resets the member, so the cell has to be remembered here. The tap counts only
    // if the finger is lifted over the cell where it went down, and the cell looks normal again
    // before the callback runs.
    const LegacyUIStampEmotionItem* const pressed = _selectingButton;
    DeselectButton();
    if (pressed && pressed == _list.FindItem(event) && pointerUpCallBack)
        pointerUpCallBack(pressed->data);
}

void LegacyUIStampEmotionItemList::DeselectButton() {
    if (_selectingButton)
        _selectingButton->SetSelected(false);
    _selectingButton = nullptr;
}

float LegacyUIStampEmotionItemList::GetScroll() const {
    // This is 0 at the left end and becomes negative as the list scrolls to the right.
    return _list.GetContentRectTransform().GetAnchoredPosition().x;
}

void LegacyUIStampEmotionItemList::Update() {
    // This moves the list first, so that the check below already sees a scroll from this frame.
    UpdateScrollArea();
    if (_selectingButton && GetScroll() != _pressScroll)
        DeselectButton();
    for (std::int32_t i = 0; i < _list.GetItemCount(); ++i)
        if (_list.GetItem(i).IsActive())
            _list.GetItem(i).Update();
    // Comes last, because it can replace the contents of the list by changing the tab.
    UpdatePushed();
}

void LegacyUIStampEmotionItemList::UpdateScrollArea() {
    _list.Update();
    // `before` is the width hidden on the left, as a positive number. With 300 hidden in total, a
    // position of 0 shows only the right arrow, -100 shows both, and -300 only the left one.
    const float hidden = GetHiddenWidth(), before = -GetScroll();
    _leftArrow->SetActive(hidden > 0 && before > 0);
    _rightArrow->SetActive(hidden > 0 && before < hidden);
}

void LegacyUIStampEmotionItemList::UpdatePushed() {
    // At most one button is handled in a call: the left arrow comes before the right one, and both
    // before the tabs.
    const bool left = _leftArrow->GetPushedFlag();
    if (left || _rightArrow->GetPushedFlag()) {
        MovePage(left ? -1.f : 1.f);
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return;
    }
    // The open tab is skipped, so tapping it neither plays a sound nor reloads the list.
    for (const TabType tab : {TabType::Default, TabType::Favorite})
        if (tab != GetMode().tab && GetTabButton(tab).GetPushedFlag()) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            return ChangeTab(tab);
        }
}

void LegacyUIStampEmotionItemList::MovePage(float direction) {
    constexpr float page = 3 * LegacyUIStampEmotionItem::Width;
    // A page is three columns, 3 * 94 = 282. With 300 hidden, a step to the right from -100 would
    // lead to -382 and stops at -300, and a step to the left would lead to 182 and stops at 0. The
    // maximum keeps the lower limit from rising above 0 when all icons fit.
    _list.SetScrollPosition(std::clamp(GetScroll() - page * direction, -std::max(GetHiddenWidth(), 0.f), 0.f), 0);
}

} // namespace game
