/*
 * Starts the servers from the command line and keeps them running until a signal stops them. The
 * main function sets default options, lets ReadArguments override them, blocks the stop signals
 * and then creates the LocalWorld, whose address it prints. It sleeps in sigwait, and leaving the
 * try block destroys the world. The exit code is 0 after a stop signal or --help, 2 for wrong
 * arguments and 1 for an exception from that block.
 */
#include "engine/app/Paths.h"
#include "server/game/LocalWorld.h"

#include <algorithm>
#include <charconv>
#include <csignal>
#include <cstdio>
#include <exception>
#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace {

constexpr const char* usage =
    "Usage: brightmere_server [--date YYYY/MM/DD] [FOLDER [PORT]]\n"
    "\n"
    "Runs the account service, push registration, asset server and game server until it receives SIGINT or SIGTERM.\n"
    "\n"
    "  --date YYYY/MM/DD  start date of the in-game calendar (default: today)\n"
    "  FOLDER             assets to serve (default: the sample world in the build folder)\n"
    "  PORT               port of the web services (default: a free one)\n"
    "\n"
    "The first line of the output is the address for ./play --services.\n";

// Returns an error message for invalid arguments, or an empty string.
std::string ReadArguments(std::span<const char* const> arguments, server::LocalWorldOptions& options) {
    // Recognized only as the first argument; in a later position, the check for a leading hyphen
    // rejects it.
    if (!arguments.empty() && arguments[0] == std::string_view("--date")) {
        options.date = arguments.size() > 1 ? game::DateTime::Parse(arguments[1]) : std::nullopt;
        if (!options.date)
            return "--date needs a valid date, such as 2021/04/01.";
        // Both elements exist here, as a missing date has already returned an error.
        arguments = arguments.subspan(2);
    }
    for (const std::string_view argument : arguments)
        if (argument.starts_with('-'))
            return "Unknown option: " + std::string(argument);
    if (arguments.size() > 2)
        return "Unexpected argument: " + std::string(arguments[2]);
    if (!arguments.empty()) {
        options.assets = arguments[0];
        if (!std::filesystem::is_directory(options.assets))
            return "Folder not found: " + options.assets;
    }
    if (arguments.size() > 1) {
        const std::string_view port = arguments[1];
        // Parsing stops at the first character that isn't a digit: "80a" gives 80 with end at the
        // "a", so end is checked as well. A number too large for options.port sets error.
        const auto [end, error] = std::from_chars(port.begin(), port.end(), options.port);
        if (error != std::errc() || end != port.end())
            return "Invalid port: " + std::string(port) + ". It must be a number up to 65535.";
    }
    return {};
}

} // namespace

int main(int argc, char** argv) {
    // With an argc of 0, the subtraction would give a huge size.
    const std::span<const char* const> arguments(argv + 1, static_cast<std::size_t>(argc > 0 ? argc - 1 : 0));
    // Works at any position, even next to invalid arguments.
    if (std::ranges::count(arguments, std::string_view("--help")) > 0) {
        std::fputs(usage, stdout);
        return 0;
    }
    server::LocalWorldOptions options;
    options.assets = engine::Paths::GetData() + "/../world/assets";
    if (const std::string mistake = ReadArguments(arguments, options); !mistake.empty()) {
        std::fprintf(stderr, "%s\n\n%s", mistake.c_str(), usage);
        return 2;
    }
    sigset_t stop;
    sigemptyset(&stop);
    for (const int signal : {SIGINT, SIGTERM})
        sigaddset(&stop, signal);
    struct sigaction closing {}; // for SIGHUP, when the terminal closes; nohup ignores this signal
    // The null action makes this call read the current one without changing it.
    if (sigaction(SIGHUP, nullptr, &closing) == 0 && closing.sa_handler != SIG_IGN)
        sigaddset(&stop, SIGHUP);
    // New threads inherit this mask, so none of them is ended by a stop signal. One that arrives
    // during startup stays pending until sigwait takes it.
    pthread_sigmask(SIG_BLOCK, &stop, nullptr); // before the server's threads start
    try {
        options.data = engine::Paths::GetPersistentData() + "-server";
        options.news = R"([{"topic_id": 1, "banner_image_id": 1, "transition_flg": true,
                            "transition_page": "/information/app/"}])";
        const server::LocalWorld world(options);
        std::printf("%s\n", world.GetUrl().c_str());
        // If stdout is a pipe, its buffer would otherwise hold back the address while this thread
        // waits.
        std::fflush(stdout);
        int signal;
        sigwait(&stop, &signal);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
