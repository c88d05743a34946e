/*
 * Reads the command line, creates the engine with either the game or the demo scene, and runs it
 * in a window or for a fixed number of frames. Parse fills one Arguments object, which the later
 * steps only read, apart from the resource path that main adds. Errors after parsing are thrown as
 * exceptions and caught in main. The exit code is 2 for a wrong command line, 1 for a failure
 * while running, and otherwise 0.
 */
#include "app/GameMain.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/app/Screen.h"
#include "engine/assets/AssetBundle.h"
#include "engine/assets/Importer.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Light.h"
#include "engine/net/ServiceAddress.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace {

// The script ./play also reads this text from the source file, so that its help works before the game is built.
constexpr const char* usage = R"(Usage: ./play [OPTION]...
  --date YYYY/MM/DD    start date of the in-game calendar; 2021/04/01 for the card game
  --size WIDTHxHEIGHT  size of the window or screenshot (1280x720); the desktop scales the window to fit its screen
  --services URL       use the services at this address instead of local ones: https, or http://127.0.0.1:PORT
  --demo               show a scene of the sample world instead of the game
  --headless           run without a window, as fast as possible
  --frames N           headless: number of frames to run (1)
  --step SECONDS       headless: game time per frame (0.0167)
  --tap X,Y            headless: tap this pixel; if repeated, tap them in turn, one per second
  --picture FILE       headless: save a screenshot of the last frame as PNG
Keys (change them in Menu > System > Keyboard):
  W A S D              walk; left Shift slows down, R toggles auto-run
  Arrow keys           turn the camera
  F                    talk to the nearest character, or use the nearest object
  Z X C                battle skills; Q and E change the target, V escapes or toggles auto-battle
  C B O J F3           character, items, friends, quests, shop
  Enter                confirm; write in the chat
  Escape               back; while walking, log out
  F12                  take a photo, while the chat is closed or in photo mode (Menu > System > Take a photo)
)";

// The initial values apply when an option is absent. Keep frames and step in line with the
// defaults in the usage text.
struct Arguments {
    engine::EngineOptions engine;
    std::int32_t frames = 1;
    float step = 1 / 60.f;
    std::vector<engine::Vector2> taps;
    std::string picture;
    bool demo = false;
};

// Returns false for an unknown option or an invalid value.
bool SetOption(std::string_view name, const char* value, Arguments& result) {
    if (name == "--services")
        return engine::ServiceAddress::Set(value);
    // Text that doesn't start with a number gives 0, which the comparison rejects along with
    // negative numbers. The same holds for the step.
    if (name == "--frames")
        return (result.frames = std::atoi(value)) > 0;
    if (name == "--step")
        return (result.step = std::strtof(value, nullptr)) > 0;
    if (name == "--picture") {
        result.picture = value;
        return true;
    }
    if (name == "--tap") {
        // The tap is added before its value is read. If reading fails, Parse reports an error and
        // the program exits, so an incomplete tap isn't used.
        engine::Vector2& tap = result.taps.emplace_back();
        return std::sscanf(value, "%f,%f", &tap.x, &tap.y) == 2;
    }
    // The last option is tested here, so an unknown name also ends up as false. The references
    // write straight into the engine options.
    std::int32_t &width = result.engine.width, &height = result.engine.height;
    return name == "--size" && std::sscanf(value, "%dx%d", &width, &height) == 2 && width > 0 && height > 0;
}

// Returns the invalid option, or null if all options are valid.
const char* Parse(int count, char** values, Arguments& result) {
    result.engine.window = true;
    // Options without a value are matched first. The others need a following argument, which is
    // checked to exist before it is read and is then skipped. For "--frames 10 --demo", index 1
    // takes the value at index 2, and the loop goes on at index 3.
    for (int i = 1; i < count; ++i) {
        const std::string_view name = values[i];
        if (name == "--headless")
            result.engine.window = false;
        else if (name == "--demo")
            result.demo = true;
        else if (i + 1 == count || !SetOption(name, values[i + 1], result))
            return values[i];
        else
            ++i;
    }
    return nullptr;
}

// Starts loading the demo scene. Returns its bundle, which must stay open until the scene is loaded.
std::shared_ptr<engine::AssetBundle> ShowDemo() {
    auto bundle = engine::AssetBundle::Open(engine::Paths::GetData() + "/bundles/demo.bundle");
    // A missing bundle ends the program through the handler in main, which prints this text.
    if (!bundle)
        throw std::runtime_error("The sample world is missing. Build it: ninja -C build/game world");
    engine::SceneTree::Load("demo", false);
    engine::Lighting::Get().shadowDistance = 14;
    engine::Graphics::SetAntiAliasing(4);
    return bundle;
}

// Runs the frames in portions of about one second, with a tap after each. With a step of 0.25 and
// 10 frames, the portions are 4, 4 and 2 frames, so there are three taps. If two pixels were
// given, the third tap uses the first one again.
void Play(engine::Driver& driver, const Arguments& arguments) {
    if (arguments.taps.empty())
        return driver.Skip(arguments.frames);
    // The lower limit keeps the loop advancing when a step is longer than a second, and the upper
    // one keeps a tiny step within the integer's range.
    const auto second = static_cast<std::int32_t>(std::clamp(1 / arguments.step, 1.f, 1e6f)); // frames per second
    for (std::int32_t left = arguments.frames, tap = 0; left > 0; left -= second, ++tap) {
        driver.Skip(std::min(left, second));
        const engine::Vector2 pixel = arguments.taps[static_cast<std::size_t>(tap) % arguments.taps.size()];
        // The vertical axis is flipped: on a screen 720 pixels high, y = 20 becomes 700.
        driver.Tap({pixel.x, static_cast<float>(engine::Screen::GetHeight()) - pixel.y});
    }
}

} // namespace

int main(int count, char** values) {
    // Help is handled before parsing, since Parse would reject it as an unknown option.
    if (count == 2 && (values[1] == std::string_view("--help") || values[1] == std::string_view("-h"))) {
        std::fputs(usage, stdout);
        return 0;
    }
    Arguments arguments;
    if (const char* const wrong = Parse(count, values, arguments)) {
        std::fprintf(stderr, "Unknown option, or missing or invalid value: %s. List the options with ./play --help\n",
                     wrong);
        return 2;
    }
    try {
        engine::Paths::CreatePersistentFolder(); // do this first: it denies other users access to the folder
        arguments.engine.resources = engine::Paths::GetData() + "/resources";
        // Declared before the bundle and the game reference, so it is destroyed after them.
        engine::Engine engine(arguments.engine);
        // Keeps the bundle open until the end of this block, because the scene may still be
        // loading when ShowDemo returns.
        std::shared_ptr<engine::AssetBundle> demo;
        engine::Ref<game::GameMain> game;
        if (arguments.demo)
            demo = ShowDemo();
        else
            game = engine::SceneObject::Create("Main").AddComponent<game::GameMain>();
        if (arguments.engine.window) {
            // With a window, the options for frames, taps and the picture have no effect.
            engine.Run();
            return 0;
        }
        engine::Driver driver(engine, arguments.step);
        Play(driver, arguments);
        if (!arguments.picture.empty() && !driver.Picture(arguments.picture))
            throw std::runtime_error("Can't write the screenshot " + arguments.picture);
        // The reference is unset in the demo, which has no game state to print.
        if (game)
            std::printf("The game is at: %s\n", game::GameMain::GetStateName(game->GetState()));
        return arguments.demo && engine::HasAssetErrors() ? 1 : 0; // reports errors in the demo scene to the caller
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
