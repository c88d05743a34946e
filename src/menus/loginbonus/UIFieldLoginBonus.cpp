/*
 * Shows a login bonus as a stamp card with page tabs. ViewLoginBonusWindow turns the bonus into a
 * day count, follows the chain of cards in the master data to today's page and starts loading
 * pictures. updateNormal polls these loads, then reveals the background, the tabs and the stamps
 * together. A pressed tab goes through ShowPage as well, so it takes the same path of hiding,
 * loading and revealing. createObjects has to run first, because showing a card uses the widgets
 * without checking them.
 */
#include "menus/loginbonus/UIFieldLoginBonus.h"

#include "core/asset/IResource.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterLoginBonusCardData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>

namespace game {
namespace {

// Row in the card master data for a bonus with CardID -1.
std::int32_t GetDefaultCard(LoginBonusType type) {
    switch (type) {
        case LoginBonusType::Dayly:
        case LoginBonusType::Continuation:
            return 2;
        case LoginBonusType::Event:
            return 3;
        case LoginBonusType::VIP:
            return 4;
        default:
            return 1;
    }
}

} // namespace

UIFieldLoginBonus::UIFieldLoginBonus(UICanvas& canvas, const FieldMessageResource& message,
                                     const MasterDatas& masterDatas, const SaveData& saveData)
    : UIBase(canvas), _message(message), _masterDatas(masterDatas), _saveData(saveData) {}

void UIFieldLoginBonus::createObjects() {
    // These parts start suspended. CheckCardLoad and ResumeStamp resume them individually once the
    // pictures are ready.
    const auto hide = [](UIBase& part) {
        part.setIndependentResumeFlag(true);
        part.setSuspendImmediately();
    };
    for (std::int32_t i = 0; i < MAX_TABS; ++i) {
        PageTab& tab = _pageTabs.emplace_back();
        tab.image = addUI<UIWrapImage>(UICanvas::NINE_PATCH);
        tab.image->setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
        tab.image->setNinePatchBorder(24, 24, 24, 24);
        tab.image->setSize(128, 88);
        tab.text = addUI<UIWrapText>();
        tab.text->setColor({0, 0, 0, 1});
        tab.text->setAreaSize(64, 32);
        tab.text->setText(TextUtil::Replace(_message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_LOGIN_BONUS_PAGE),
                                            std::to_string(i + 1)));
        tab.button = addUI<UIWrapButton>();
        tab.button->setSize(128, 88);
        hide(*tab.image);
        hide(*tab.text);
        hide(*tab.button);
    }
    _backgroundImage = addUI<UIWrapImage>();
    _backgroundImage->setImage(UIResource::getResource(UIResource::MENU_005_BG));
    _backgroundImage->setUVPixel(0, 0, 512, 512);
    _backgroundImage->setSize(688, 400);
    hide(*_backgroundImage);
    _cardCollider = addUI<UIWrapButton>();
    _cardCollider->setSize(688, 400);
    for (std::int32_t i = 0; i < MAX_ICONS; ++i) {
        const auto stamp = addUI<UIWrapImage>();
        stamp->setImage(UIResource::getResource(UIResource::COMMON_LOCALIZE_2));
        stamp->setUVPixel(880, 328, 136, 136);
        stamp->setSize(80, 80);
        hide(*stamp);
        _stamps.push_back(stamp);
    }
    locateObjects();
}

void UIFieldLoginBonus::ViewLoginBonusWindow(const LoginBonusParameter& bonus) {
    // A VIP bonus counts one day more than the message says: 3 becomes 4, while other types keep
    // 3. The lower limit of 1 stops a count of 0 from giving a card without stamps.
    const std::int32_t days = bonus.Contents.DaysCount + (bonus.BonusType == LoginBonusType::VIP);
    _cardDaysCount = std::max(days, 1);
    FindCards(bonus.CardID != -1 ? bonus.CardID : GetDefaultCard(bonus.BonusType));
    resume();
    locateObjects();
}

// Each card refers to the next one. Completed cards become pages before the current one.
void UIFieldLoginBonus::FindCards(std::int32_t cardId) {
    constexpr std::int32_t mostCards = 100; // protects against circular references in the master data
    const MasterLoginBonusCardData& rows = *_masterDatas.masterLoginBonusCardData;
    _cards.clear();
    for (const LoginBonusCardData* card = rows.GetById(cardId); card && std::ssize(_cards) < MAX_TABS;
         card = rows.GetById(card->nextCard))
        _cards.push_back(card);
    _todayPage = 0;
    const LoginBonusCardData* today = rows.GetById(cardId);
    // Uses up the full cards before today's. With 23 days and cards of 10, the count drops to 13
    // and then 3, on page 2. Exactly 10 days stay on page 0, as a full card. If the chain ends too
    // early, today is null and no card is shown.
    for (; today && today->max < _cardDaysCount && _todayPage < mostCards; ++_todayPage) {
        _cardDaysCount -= today->max;
        today = rows.GetById(today->nextCard);
    }
    // Preloads the pictures of the tabs' pages. ShowPage appends the displayed one afterwards, so
    // that it is the last entry, as CheckCardLoad expects.
    _loading.clear();
    for (const LoginBonusCardData* const card : _cards)
        _loading.push_back(_images.startLoading(_saveData.GetLanguagePath(card->FileName)));
    ShowPage(_todayPage, today);
}

void UIFieldLoginBonus::ShowPage(std::int32_t page, const LoginBonusCardData* card) {
    HideCard();
    _nowPage = page;
    _card = card;
    if (!card)
        return;
    // The stamp positions come from another row of the same table, which yobi refers to. Without
    // such a row, the previous positions stay in use.
    if (const LoginBonusCardData* const places = _masterDatas.masterLoginBonusCardData->GetById(card->yobi))
        _stampPlaces = places;
    // If a tab is pressed while another page is still loading, the newer picture goes to the end
    // and is the one displayed.
    _loading.push_back(_images.startLoading(_saveData.GetLanguagePath(card->FileName)));
}

void UIFieldLoginBonus::HideCard() {
    _backgroundImage->setSuspendImmediately();
    for (const auto& stamp : _stamps)
        stamp->setSuspendImmediately();
}

void UIFieldLoginBonus::updateNormal() { CheckCardLoad(); }

void UIFieldLoginBonus::CheckCardLoad() {
    // A null entry counts as ready, so it can't hold up the card. The background then keeps the
    // picture it had.
    const auto isReady = [](const auto& image) { return !image || image->IsReady(); };
    if (!_card || _loading.empty() || !std::ranges::all_of(_loading, isReady))
        return;
    if (const std::shared_ptr<IResource> picture = _loading.back())
        _backgroundImage->setImage(picture->GetResource());
    // Makes the reveal below happen once per page instead of on each frame after loading.
    _loading.clear();
    _backgroundImage->setUVPixel(_card->image_baseX, _card->image_baseY, _card->iamge_Width, _card->image_Height);
    _backgroundImage->setSuspendAndResume();
    _cardCollider->setSuspendAndResume();
    for (std::size_t i = 0; i < _pageTabs.size(); ++i) {
        const PageTab& tab = _pageTabs[i];
        const bool isSelected = static_cast<std::int32_t>(i) == _nowPage;
        tab.image->setUVPixel(isSelected ? 568 : 512, 88, 56, 56);
        for (UIBase* const part : std::initializer_list<UIBase*>{tab.image.get(), tab.text.get(), tab.button.get()}) {
            // The tabs are reused, so those that this bonus has no card for must be hidden again.
            if (i < _cards.size())
                part->resume();
            else
                part->setSuspendImmediately();
        }
    }
    locateObjects();
    ResumeStamp();
}

// Shows the stamps. Only today's is animated.
void UIFieldLoginBonus::ResumeStamp() {
    // Today's page has the remaining days, earlier pages are full and later ones empty. With 23
    // days and cards of 10, pages 0 to 3 get 10, 10, 3 and 0 stamps.
    const std::int32_t count = _nowPage == _todayPage ? _cardDaysCount : _nowPage < _todayPage ? _card->max : 0;
    for (std::int32_t i = 0; i < std::min(count, MAX_ICONS); ++i) {
        UIWrapImage& stamp = *_stamps[static_cast<std::size_t>(i)];
        const bool isToday = _nowPage == _todayPage && i == std::min(count, MAX_ICONS) - 1;
        stamp.setOpenCloseAnimation(isToday ? EXPAND : NONE, NONE);
        stamp.resume();
    }
}

// Leaves _todayPage and _cardDaysCount alone, so returning to today's page shows the same stamps
// again. If several tabs are pressed at once, the first one wins.
bool UIFieldLoginBonus::getPushedPageChange() {
    for (std::size_t i = 0; i < _cards.size(); ++i)
        if (_pageTabs[i].button->getPushedFlag()) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            ShowPage(static_cast<std::int32_t>(i), _cards[i]);
            return true;
        }
    return false;
}

// Also false while the pictures are loading, because the stamps are suspended until then.
bool UIFieldLoginBonus::isStampAnimationPlaying() const {
    return std::ranges::any_of(_stamps, [](const auto& stamp) {
        return !stamp->getSuspendFlag() && stamp->getPassedTime() < stamp->getOpenCloseAnimationtime();
    });
}

void UIFieldLoginBonus::Close() {
    // Without pending entries, CheckCardLoad can't reveal the card again after it has been closed.
    _loading.clear();
    for (const auto& stamp : _stamps) {
        stamp->setOpenCloseAnimation(NONE);
        stamp->setAlphaColor(1);
    }
    HideCard();
    for (const PageTab& tab : _pageTabs) {
        tab.image->setSuspendImmediately();
        tab.text->setSuspendImmediately();
        tab.button->setSuspendImmediately();
    }
    setSuspend();
}

void UIFieldLoginBonus::locateObjects() {
    // The screen size can change before createObjects has run. The collider is created after the
    // tabs and the background, so its presence means that they exist too.
    if (!_cardCollider)
        return;
    const UIScreen& screen = *UIGlobal::uiScreen;
    const std::int32_t left = screen.getLeftX() + (screen.getLandScapeFlag() ? 100 : 16),
                       top = screen.getBottomY() - 640;
    _backgroundImage->setPositionLeftTop(left, top);
    _cardCollider->setPositionLeftTop(left, top);
    for (std::int32_t i = 0; const PageTab& tab : _pageTabs) {
        const std::int32_t x = left + 72 + 136 * i++;
        tab.image->setPosition(x, top + 12);
        tab.button->setPosition(x, top - 24);
        tab.text->setPosition(x, top - 8);
    }
    if (!_card || !_stampPlaces)
        return;
    // At least 1, since the column count is used as a divisor. With 5 columns, stamp 7 is placed
    // in column 2 of row 1, both counted from 0.
    const std::int32_t columns = std::max(_card->columns, 1);
    for (std::int32_t i = 0; const auto& stamp : _stamps) {
        stamp->setPosition(left + _stampPlaces->screen_baseX + 40 + _stampPlaces->screen_moveX * (i % columns),
                           top + _stampPlaces->screen_baseY + 40 + _stampPlaces->screen_moveY * (i / columns));
        ++i;
    }
}

} // namespace game
