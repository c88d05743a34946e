/*
 * Checks the banners that cover the field while its state is Advertising. News are put into the
 * save data, and the field then shows them by itself; the clothes banner instead comes from the
 * server after a quest is cleared. The tests tap the picture, decline a page or press Escape, and
 * follow how the list shrinks until the player walks again. One test also calls the server's news
 * handler directly, to see that a declined topic is left out for that account.
 */
#include "Pictures.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/input/KeyCode.h"
#include "field/FieldFixture.h"
#include "menus/advertising/AdvertisingMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/auth/Authenticate.h"
#include "server/game/Advertising.h"
#include "world/tables/Ids.h"

#include <stdexcept>
#include <string>

namespace game {
namespace {

class Advertising : public FieldFixture {
protected:
    template <class Condition>
    void Await(Condition condition) {
        Wait(condition, 2000);
        // A fatal failure in a helper ends just that helper, so without the exception the test
        // would go on and act on a screen that never came.
        if (HasFatalFailure())
            throw std::runtime_error("Timed out waiting for a condition");
    }
    bool IsShown() const { return main->field->GetState() == FieldState::Advertising; }
    void AwaitBanner(const std::string& name) {
        // Both conditions are needed, as the state alone does not prove that the title can be
        // found yet.
        Await([&] { return IsShown() && FindText(FieldMsgNo::FIELD_MSG_ADVERTISING_TITLE).has_value(); });
        driver->Skip(90);
        TakePictures(*driver, "advertising_" + name);
    }
    // Replaces the whole list, so earlier news are dropped.
    void Announce(std::vector<WebTopicInfo> news) { // stores news as if the web service had sent them
        main->field->fieldContext.saveData->webTopicList.topicList = std::move(news);
    }
};

using Category = WebTopicInfo::TransitionCategory;

TEST_F(Advertising, NewsAppearOneAfterAnother) {
    Walk();
    // The three entries cover a link with an action, a link without one, and a present box entry.
    // The test closes the first and last with Escape and declines the second.
    Announce({{1, 1, Category::Url, "brightmere://?action=navi_event&page=2"},
              {2, 2, Category::Url, "brightmere://?nothing=1"},
              {3, 1, Category::PresentBox, "5"}});
    AwaitBanner("news");
    EXPECT_TRUE(FindText(FieldMsgNo::FIELD_MSG_ADVERTISING_DENY));
    driver->PressKey(engine::KeyCode::Escape);
    driver->Skip(60);
    ASSERT_TRUE(IsShown());
    // A reference into the save data, so the later check for an empty list sees the current
    // content. Escape has removed one of three news, which leaves two.
    const auto& left = *main->field->fieldContext.saveData->webTopicList.topicList;
    EXPECT_EQ(left.size(), 2u);
    TapAt(640, 330); // this page has no link, so it stays open
    driver->Skip(60);
    ASSERT_TRUE(IsShown());
    // Declining moves on to the third page just as Escape does, but the server also remembers the
    // choice, as the requests below show.
    TapText(FieldMsgNo::FIELD_MSG_ADVERTISING_DENY);
    driver->Skip(90);
    driver->PressKey(engine::KeyCode::Escape);
    Await([&] { return IsWalking(); });
    EXPECT_TRUE(left.empty());

    // Passes the handler a ready answer with two topics, so the result shows what it filters out
    // for the given account.
    const auto getNews = [&](const std::string& account) {
        return server::HandleNewsRequest(services / "characters.db", account, "utility/topic_list/", {},
                                         R"([{"topic_id":1}, {"topic_id":2}])");
    };
    EXPECT_EQ(getNews(main->field->fieldContext.authenticate->GetAuthId()), R"([{"topic_id":1}])")
        << "The second was declined.";
    // The refusal is kept per account, so another one gets the answer unchanged.
    EXPECT_EQ(getNews("somebody else"), R"([{"topic_id":1}, {"topic_id":2}])");
}

TEST_F(Advertising, BannerOpensItsMenu) {
    Walk();
    Announce({{1, 1, Category::Url, "brightmere://?action=navi_event&page=2"}});
    AwaitBanner("link");
    TapAt(640, 330);
    Await([&] { return main->field->sceneList.IsQuestMenuRun(); });
    // Following the link also uses up the topic; otherwise the banner would come back after the
    // menu.
    EXPECT_FALSE(main->field->fieldContext.saveData->webTopicList.NeedsShowTopic());
}

TEST_F(Advertising, ServerAnnouncesClothesAfterATutorial) {
    Walk();
    // No news are announced here: clearing this quest is enough to bring up the banner.
    main->field->fieldContext.sendBuffer->SendClearQuest(QuestCategory::Sub, world::FirstFinery);
    AwaitBanner("clothes");
    EXPECT_FALSE(FindText(FieldMsgNo::FIELD_MSG_ADVERTISING_DENY));
    TapAt(640, 330);
    driver->Skip(60);
    // The flag tells whether the page is open over the banner. The first Escape closes that page
    // and resets the flag, and the second one closes the banner.
    EXPECT_TRUE(main->field->fieldContext.networkErrorCheckDisabled) << "A page is shown.";
    driver->PressKey(engine::KeyCode::Escape);
    driver->Skip(60);
    EXPECT_FALSE(main->field->fieldContext.networkErrorCheckDisabled);
    driver->PressKey(engine::KeyCode::Escape);
    Await([&] { return IsWalking(); });
}

} // namespace
} // namespace game
