#pragma once

#include <map>
#include <memory>
#include <string>

namespace game {

class BattleResource;
class IResource;
class SkillScriptResource;

// Loads the skill scripts of a battle, each once: NAME.lua, from the archive or as a separate file.
class SkillScriptCache {
public:
    static constexpr const char* GuardScriptName = "skill_0_101";

    void LoadScriptPack(BattleResource& battleResource);
    bool IsReadyScriptPack() const;
    // The script can still be loading afterwards. Returns false if the name is empty.
    bool LoadScript(const std::string& fileName, std::shared_ptr<SkillScriptResource>& executeScript);
    void Destroy();

private:
    void LoadInternal(const std::string& fileName, const std::shared_ptr<SkillScriptResource>& executeScript);

    std::map<std::string, std::shared_ptr<SkillScriptResource>> _scripts;
    std::shared_ptr<IResource> _scriptPackResource; // owned by the battle resources
};

} // namespace game
