#include "engine/app/Paths.h"
#include "server/game/LocalWorld.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <optional>
#include <string_view>

// brightmere_server [--date YYYY/MM/DD] [FOLDER [PORT]]: serves accounts, push registration, the files of the folder
// and the game itself until it is told to stop. It begins on that day, or today. Without a folder it serves the sample
// world that was built beside it; without a port it takes a free one. Its first line says where it is.
int main(int argc, char** argv) {
    std::optional<game::DateTime> date;
    const bool hasDate = argc > 1 && argv[1] == std::string_view("--date");
    if (hasDate && argc > 2) {
        date = game::DateTime::Parse(argv[2]);
        argc -= 2;
        argv += 2;
    }
    if (argc > 3 || hasDate != date.has_value()) {
        std::fprintf(stderr, "Usage: brightmere_server [--date YYYY/MM/DD] [FOLDER [PORT]]\n");
        return 2;
    }
    sigset_t stop;
    sigemptyset(&stop);
    sigaddset(&stop, SIGINT);
    sigaddset(&stop, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &stop, nullptr); // before the server's threads start
    try {
        server::LocalWorldOptions options;
        options.assets = argc > 1 ? argv[1] : engine::Paths::GetData() + "/../world/assets";
        options.data = engine::Paths::GetPersistentData() + "-server";
        options.news = R"([{"topic_id": 1, "banner_image_id": 1, "transition_flg": true,
                            "transition_page": "/information/app/"}])";
        options.date = date;
        if (argc > 2)
            options.port = static_cast<std::uint16_t>(std::atoi(argv[2]));
        const server::LocalWorld world(options);
        std::printf("%s\n", world.GetUrl().c_str());
        std::fflush(stdout);
        int signal;
        sigwait(&stop, &signal);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
