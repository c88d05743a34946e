#pragma once

#include <map>
#include <memory>
#include <string>

namespace game {

class BattleResource;
class IResource;
class SkillScriptResource;

// The skill scripts of one battle. Each is loaded once: NAME.lua, from the pack or as a file of its own.
class SkillScriptCache {
public:
    static constexpr const char* GuardScriptName = "skill_0_101";

    void LoadScriptPack(BattleResource& battleResource);
    bool IsReadyScriptPack() const;
    // The script may still be loading. Without a name there is none, and the answer is false.
    bool LoadScript(const std::string& fileName, std::shared_ptr<SkillScriptResource>& executeScript);
    void Destroy();

private:
    void LoadInternal(const std::string& fileName, const std::shared_ptr<SkillScriptResource>& executeScript);

    std::map<std::string, std::shared_ptr<SkillScriptResource>> _scripts;
    std::shared_ptr<IResource> _scriptPackResource; // which the battle resources own
};

} // namespace game
