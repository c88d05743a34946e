#pragma once

#include "data/master/partner/MasterPartnerActionTalkData.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace game {

class Character;

// A line of dialogue for the partner.
struct PartnerTalk {
    const PartnerSpeakData* data = nullptr;
    std::string value1 = {}, value2 = {}; // replace {0} and {1}
    std::vector<PartnerActionTalkData::ChoiceData> choiceDatas = {};
    std::function<void(std::int32_t choice)> callback = {}; // may be empty
};

// Interface to the field scene for conversations with the partner.
class PartnerTalkField {
public:
    virtual ~PartnerTalkField() = default;

    virtual bool IsBattleRun() const = 0;
    virtual void PlayBattleTalk(const PartnerTalk& talk) = 0; // spoken by the partner in battle, without choices
    virtual void PlayTalk(const std::shared_ptr<Character>& partner, const PartnerTalk& talk,
                          std::function<void()> closeCallback) = 0;
    virtual std::int32_t GetTreasureCount() const = 0; // remaining treasures on the map
    virtual void OpenWorldMap() = 0;
    virtual void OpenStatusMenu() = 0;
    virtual void EnterScreenshotMode() = 0;
};

} // namespace game
