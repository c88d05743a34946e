/*
 * Builds the lists that explain a failed test: the words on the screen and the assets still to be
 * downloaded. Both functions return "none" instead of an empty string, so a message shows that
 * there was nothing to list.
 */
#include "app/FailureMessage.h"

#include "core/asset/AssetInfo.h"
#include "core/asset/AssetManager.h"
#include "engine/canvas/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"

#include <set>
#include <vector>

namespace game {

std::string ListShownTexts(const engine::Driver& driver) {
    std::vector<engine::Text*> texts;
    for (const auto& root : engine::SceneTree::GetRoots())
        root->CollectActiveComponents(texts);
    std::string list;
    std::set<std::string> listed;
    // `insert` comes last, so that a hidden text doesn't use up its words before a visible one
    // with the same words is reached.
    for (const engine::Text* const text : texts)
        if (const std::string& words = text->GetText();
            !words.empty() && text->IsActiveAndEnabled() && driver.FindText(words) && listed.insert(words).second)
            list += (list.empty() ? "\"" : ", \"") + words + "\"";
    return list.empty() ? "none" : list;
}

std::string ListMissingAssets() {
    std::string list;
    for (const auto& [name, info] : AssetManager::GetAssetList())
        if (info->IsDownloadReq())
            list += (list.empty() ? "" : ", ") + name;
    return list.empty() ? "none" : list;
}

} // namespace game
