/*
 * Checks the form data and the address that UrlConnectionFactory builds for web pages from a
 * player's authentication and configuration.
 */
#include "core/http/UrlConnection.h"
#include "engine/app/Engine.h"
#include "net/GameServerFixture.h"
#include "net/web/UrlConnectionFactory.h"

namespace game {
namespace {

TEST(UrlConnectionFactory, EscapesParameters) {
    engine::Engine engine{{}};
    const NetworkPlayer player("a&b=c");
    // The ID contains & and =, which would split the form if they weren't escaped. Only the start
    // is compared, so the version's value stays open.
    EXPECT_TRUE(UrlConnectionFactory::CreatePostData("/page/?id=1&x=2", player.authenticate)
                    .starts_with("torvane_id=a%26b%3Dc&torvane_token=token%20of%20a%26b%3Dc&platform_code=android"
                                 "&distribution_code=googleplay&redirect_page=%2Fpage%2F%3Fid%3D1%26x%3D2&version="));
    const auto connection = UrlConnectionFactory::Create(eWebAPIName::getCoin, player.authenticate, player.config);
    EXPECT_EQ(connection->GetUrl(), player.config.GetWebShopURL() + "/utility/getcoin_detail/");
}

} // namespace
} // namespace game
