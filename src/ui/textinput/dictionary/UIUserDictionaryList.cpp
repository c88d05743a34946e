/*
 * Shows the user dictionary five words at a time in row widgets that are created once and refilled
 * for each page. SetPage copies the words of a page into the rows, and updateNormal turns a pushed
 * row back into a dictionary index, so both depend on nowPage. The list holds a reference to the
 * dictionary and changes nothing in it; presses go to the owner through OnNewRegistAct and
 * OnClickItemAct, which must be set before the first press because calling an empty std::function
 * throws.
 */
#include "ui/textinput/dictionary/UIUserDictionaryList.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/message/Message.h"
#include "core/sound/SoundManager.h"
#include "core/text/LocalDictionary.h"
#include "data/text/TextUtil.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/textinput/dictionary/UITextAndBG.h"

#include <algorithm>

namespace game {
namespace {

using DictionaryScreen = UIUserDictionaryScreen;

std::string GetCountText(const Message& message, std::int32_t id, std::int32_t count, std::int32_t all) {
    return TextUtil::Replace(message.GetMessage(id), std::to_string(count), std::to_string(all));
}

} // namespace

// Rows of the list

UIUserDictionaryListItem::UIUserDictionaryListItem(UICanvas& canvas, const Message& newMessage)
    : UIBase(canvas), message(newMessage) {
    // The size must be known before createObjects, which gives the button the same width and
    // height so that it covers the whole row.
    setSize(DictionaryScreen::UIWidth, UIHeight);
}

void UIUserDictionaryListItem::createObjects() {
    const auto create = [this](std::int32_t textWidth) {
        auto text = addUI<UITextAndBG>();
        text->setSize(textWidth, DictionaryScreen::UITextHeight);
        return text;
    };
    uiShortcutName = create(DictionaryScreen::UINameWidth);
    uiPharseName = create(DictionaryScreen::UINameWidth);
    uiShortcutText = create(DictionaryScreen::UITextWidth);
    uiPharseText = create(DictionaryScreen::UITextWidth);
    uiShortcutName->SetText(message.GetMessage(FieldMsgNo::USER_DICTIONARY_MSG_NEW_SHORTCUT));
    uiPharseName->SetText(message.GetMessage(FieldMsgNo::USER_DICTIONARY_MSG_NEW_PHRASE));
    button = addUI<UIWrapButton>();
    button->setSize(width, height);
}

void UIUserDictionaryListItem::Setup(std::string_view shortcut, std::string_view phrase) {
    uiShortcutText->SetText(shortcut);
    uiPharseText->SetText(phrase);
}

bool UIUserDictionaryListItem::getPushedFlag() const { return button->getPushedFlag(); }

void UIUserDictionaryListItem::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    // The row is centred on x and 550 wide. The names are 100 wide around x - 225 and the texts
    // 450 wide around x + 50, so the two columns meet at x - 175.
    const std::int32_t nameX = x - DictionaryScreen::UITextWidth / 2, textX = x + DictionaryScreen::UINameWidth / 2;
    const std::int32_t line = DictionaryScreen::UITextHeight / 2;
    uiShortcutName->setPosition(nameX, y - line);
    uiShortcutText->setPosition(textX, y - line);
    uiPharseName->setPosition(nameX, y + line);
    uiPharseText->setPosition(textX, y + line);
    button->setPosition(x, y);
}

// The list and its pages

UIUserDictionaryList::UIUserDictionaryList(UICanvas& canvas, const Message& newMessage,
                                           const UserDictionary& dictionary)
    : UIUserDictionaryScreen(canvas), message(newMessage), userDictionary(dictionary) {}

void UIUserDictionaryList::createObjects() {
    UIUserDictionaryScreen::createObjects();
    uiNewRegistButton =
        CreateButton(message.GetMessage(FieldMsgNo::USER_DICTIONARY_MSG_NEW_REGIST), SoundConstant::SE_UI_SCREEN_OK);
    uiRegistNumText = addUI<UIWrapText>();
    uiRegistNumText->setAnchor(POSX::RIGHT, POSY::BOTTOM);
    uiPageArrow = addUI<UIPageArrow>();
    uiPageArrow->OnClickArrow = [this](UIPageArrow::ArrowKind kind) {
        // The pages wrap around. With 12 words there are 3 pages: left from page 1 gives 0 and
        // shows page 3, and right from page 3 gives 4 and shows page 1.
        const std::int32_t page = nowPage + (kind == UIPageArrow::ArrowKind::Left ? -1 : 1);
        SetPage(page < 1 ? GetMaxPage() : page > GetMaxPage() ? 1 : page);
    };
    for (std::int32_t i = 0; i < ItemNum; ++i)
        uiItemAry.push_back(addUI<UIUserDictionaryListItem>(message));
    uiItemCell.itemList.assign(uiItemAry.begin(), uiItemAry.end());
    uiItemCell.CellSize = {UIWidth, UIUserDictionaryListItem::UIHeight};
    uiItemCell.SpaceSize = {0, 10};
    uiItemCell.SortVec = UICellArrangement::SortVector::Vertical;
    // Setup comes before the layout because LocateObjects reads the height of the count text,
    // which Setup fills in.
    Setup();
    CalledChangedScreenSize();
}

void UIUserDictionaryList::LocateObjects(std::int32_t middleX, std::int32_t middleY) {
    const std::int32_t top = middleY - 205; // centre of the first row
    uiItemCell.RootPos = {static_cast<float>(middleX), static_cast<float>(top)};
    uiItemCell.Reposition();
    uiNewRegistButton->setPosition(middleX - 175, top - 85);
    // A row is 80 high, so top - 40 is the upper edge of the first row.
    uiRegistNumText->setPosition(middleX + UIWidth / 2, top - 40 - uiRegistNumText->getTextHeight());
    uiPageArrow->setPosition(middleX, middleY + 285);
}

std::int32_t UIUserDictionaryList::GetMaxPage() const {
    // Rounds up, so 5 words need one page and 6 need two. An empty dictionary still has one page,
    // with blank rows.
    return std::max((userDictionary.GetCount() + ItemNum - 1) / ItemNum, 1);
}

void UIUserDictionaryList::Setup() {
    const std::int32_t count = userDictionary.GetCount();
    uiRegistNumText->setText(GetCountText(message, 4305, count, UserDictionary::MaxEntryNum));
    // Registration is disabled when the dictionary is full.
    uiNewRegistButton->setEnableControl(count < UserDictionary::MaxEntryNum);
    SetPage(1);
}

// Expects a page from 1 to GetMaxPage(). With 12 words, page 3 starts at index 10: two rows get
// words and the other three are blanked.
void UIUserDictionaryList::SetPage(std::int32_t page) {
    nowPage = page;
    std::int32_t index = (page - 1) * ItemNum;
    for (const auto& item : uiItemAry) {
        if (index < userDictionary.GetCount()) {
            const DictionaryInfo& word = userDictionary.GetDictionaryInfoByIndex(index);
            item->Setup(word.shortcut, word.phrase);
        } else {
            // Removes the text that the previous page left in this row.
            item->Setup({}, {});
        }
        ++index;
    }
    uiPageArrow->SetPageText(GetCountText(message, 4311, page, GetMaxPage()));
}

void UIUserDictionaryList::updateNormal() {
    if (uiNewRegistButton->getPushedFlag())
        return OnNewRegistAct();
    const auto pushed = std::ranges::find_if(uiItemAry, [](const auto& item) { return item->getPushedFlag(); });
    const auto index = (nowPage - 1) * ItemNum + static_cast<std::int32_t>(pushed - uiItemAry.begin());
    // Blank rows still have a working button, so the index must be checked too. On page 2 the
    // third row is index 7, which is ignored if there are only 7 words.
    if (pushed == uiItemAry.end() || index >= userDictionary.GetCount())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    OnClickItemAct(index);
}

} // namespace game
