#include "TempFolder.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/net/HttpRequest.h"
#include "server/game/LocalWorld.h"
#include "server/storage/Database.h"

#include <cstdint>
#include <string>

#include <gtest/gtest.h>
#include <unistd.h>

namespace game {
namespace {

// The configuration has the port and the key of the game server. Clients only read it once.
TEST(LocalWorld, KeepsTheAddressOfItsGameServerWhenItIsRestarted) {
    engine::Engine engine({});
    engine::Driver driver(engine);
    TempFolder data;
    const auto port = static_cast<std::uint16_t>(20'000 + getpid() % 10'000); // the system gives these to no other test
    const auto start = [&] {
        const server::LocalWorld world(
            {.assets = engine::Paths::GetData() + "/../world/assets", .data = data.Path(), .port = port});
        engine::HttpRequest request(world.GetUrl() + "android/configs/en/config.bin.bytes");
        request.Send();
        while (!request.IsDone())
            driver.Frames(1);
        EXPECT_TRUE(request.IsSuccess());
        return request.GetText();
    };
    std::string before = start(), after = start();
    for (int i = 0; i < 5 && after != before; ++i) { // another program may have taken the game server's port meanwhile
        before = after;
        after = start();
    }
    EXPECT_EQ(after, before);
    server::Statement(server::Database(data / "characters.db", ""),
                      "UPDATE records SET value = x'FF' WHERE shelf = 'game server'")
        .Run();
    testing::internal::CaptureStderr();
    EXPECT_NE(start(), after); // starts with a new key
    EXPECT_NE(testing::internal::GetCapturedStderr().find("can't be read"), std::string::npos);
}

} // namespace
} // namespace game
