#include "engine/assets/Importer.h"
#include "world/cutscene/Scenes.h"
#include "world/parts/Part.h"
#include "world/text/Dictionaries.h"
#include "world/text/Messages.h"
#include "world/things/Things.h"

// What others have made may hold more than the game shows. Its maker is told here, and not in the game.
static void TellWhatIsLeftOut(const world::Files& files) {
    for (const auto& [path, bytes] : files.GetAll())
        try {
            for (const std::string& what : engine::FindLeftOut(path, bytes))
                engine::ReportAssetError(path + " is shown without " + what);
        } catch (const engine::AssetError& error) {
            engine::ReportAssetError(path + " can't be shown: it " + error.what());
        }
}

void world::Make(Part& part) {
    part.demo.AddFolder(part.GetFolder("demo"));
    part.assets.AddFolder(part.GetFolder("maps"));
    TellWhatIsLeftOut(part.demo);
    TellWhatIsLeftOut(part.assets);
    AddSkillScripts(part.assets, part.GetFolder("skills"));
    AddScenes(part.assets, part.GetFolder("cutscene"));
    AddNameWords(part.assets, part.GetFolder("dictionary"));
    AddDictionaries(part.builtIn, part.GetFolder("dictionary"));
    AddMessages(part.builtIn, part.GetFolder("text"));
}
