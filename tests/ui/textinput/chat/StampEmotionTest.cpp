/*
 * Tests the picker for stamps and emotions by tapping places in its grid and noting the ids it
 * reports. UpdateItemList chooses which of the two lists is shown, and some frames have to pass
 * before the items can be tapped. The grid has two rows and is filled column by column, which is
 * why the second item lies below the first and the third to its right.
 */
#include "core/const/msgno/FieldMsgNo.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "ui/textinput/chat/ChatFixture.h"
#include "ui/textinput/chat/LegacyUIStampEmotionItemList.h"

namespace game {
namespace {

class StampEmotion : public ChatFixture {
protected:
    StampEmotion() {
        UpdateEachFrame([this] { picker.Update(); });
        picker.pointerUpCallBack = [this](const UIStampEmotionItemData& item) { picked.push_back(item.id); };
        picker.UpdateItemList(ChangingChatStatus::Stamp);
        driver->Frames(2);
    }
    ~StampEmotion() override { picker.Destroy(); }

    // The picker is centred on the screen.
    static engine::Vector2 At(int x, int y) { return ToScreen(640 + x, 360 - y); }
    // Hides the function of the base class, which takes a screen position, hence the qualified
    // call.
    void TapAt(int x, int y) { ChatFixture::TapAt(At(x, y)); }
    // Drags in five steps, 12 pixels each for a way of 60, then waits until the list has come to
    // rest.
    void DragLeft(float way) {
        driver->Press(At(0, 60));
        driver->Frames(1);
        for (int i = 1; i <= 5; ++i) {
            driver->Move(At(0, 60) - engine::Vector2{way / 5 * static_cast<float>(i), 0});
            driver->Frames(1);
        }
        driver->Release(At(0, 60) - engine::Vector2{way, 0});
        driver->Frames(60);
    }

    std::vector<std::int32_t> picked;
    LegacyUIStampEmotionItemList picker{GetLayer().getTransform(), context};
};

TEST_F(StampEmotion, TapSelectsUnlockedItems) {
    TapAt(-120, 60);  // the first stamp
    TapAt(-120, -20); // the stamp below the first one
    TapAt(-20, 60);
    EXPECT_EQ(picked, (std::vector<std::int32_t>{1, 2, 3}));
    picker.UpdateItemList(ChangingChatStatus::Emotion);
    driver->Frames(2);
    TapAt(-120, -20);
    TapAt(-20, 60); // the third emotion is locked
    EXPECT_EQ(picked, (std::vector<std::int32_t>{1, 2, 3, 2}));
}

TEST_F(StampEmotion, ScrollingSelectsNothingAndIsRemembered) {
    DragLeft(60);
    EXPECT_TRUE(picked.empty());
    TapAt(220, 26); // scrolls to the end
    // With two stamps in a column, the ninth is at the top of the fifth and last column.
    TapAt(120, 60);
    EXPECT_EQ(picked, (std::vector<std::int32_t>{9}));
    picker.UpdateItemList(ChangingChatStatus::Emotion);
    driver->Frames(2);
    TapAt(220, 26); // the arrow is hidden now
    // The stamps return at the scroll position they were left at, so the same place selects stamp
    // 9 again.
    picker.UpdateItemList(ChangingChatStatus::Stamp);
    driver->Frames(2);
    TapAt(120, 60);
    EXPECT_EQ(picked, (std::vector<std::int32_t>{9, 9}));
    TapAt(-220, 26);
    TapAt(-120, 60);
    EXPECT_EQ(picked, (std::vector<std::int32_t>{9, 9, 1}));
}

TEST_F(StampEmotion, FavouritesKeepTheirSlots) {
    Tap(FieldMsgNo::FIELD_MSG_CHAT_STAMP_TAB_FAVORITE);
    EXPECT_TRUE(FindText(FieldMsgNo::FIELD_MSG_CHAT_STAMP_FAVORITE_EMPTY));
    Tap(FieldMsgNo::FIELD_MSG_CHAT_STAMP);
    // Each pair is a stamp's id and its slot, counted from 1. Stamp 7 is therefore below an empty
    // slot, and slot 16 is the lower one of the eighth column. There is no stamp 99, and slot 17
    // doesn't add another column, as slot 16 is still in the last one after scrolling.
    user.stampFavorite.favoriteList = {{7, 2}, {8, 16}, {99, 3}, {5, 17}};
    Tap(FieldMsgNo::FIELD_MSG_CHAT_STAMP_TAB_FAVORITE);
    EXPECT_FALSE(FindText(FieldMsgNo::FIELD_MSG_CHAT_STAMP_FAVORITE_EMPTY));
    TapAt(-120, 60); // this slot is empty
    TapAt(-120, -20);
    for (int page = 0; page < 3; ++page)
        TapAt(220, 26);
    TapAt(120, -20);
    EXPECT_EQ(picked, (std::vector<std::int32_t>{7, 8}));
}

// With this version the emotions have no tab for favourites, but the stamps do. The tab appears or
// goes within UpdateItemList, without a frame in between.
TEST_F(StampEmotion, OldServersHaveNoFavorites) {
    GlobalData::gameConfigData->SetNetworkVersion(85);
    picker.UpdateItemList(ChangingChatStatus::Emotion);
    EXPECT_FALSE(FindText(FieldMsgNo::FIELD_MSG_CHAT_STAMP_TAB_FAVORITE));
    picker.UpdateItemList(ChangingChatStatus::Stamp);
    EXPECT_TRUE(FindText(FieldMsgNo::FIELD_MSG_CHAT_STAMP_TAB_FAVORITE));
}

} // namespace
} // namespace game
