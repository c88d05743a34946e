#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Authenticate;
class GameConfigData;
class LegacyWebAPIGetTopicListTask;
class LegacyWebAPIHideTopicTask;
class SaveData;

// What the web service is asked about the news and campaigns that AdvertisingMain shows. The player walks on meanwhile.
class TopicRequests {
public:
    TopicRequests(Authenticate& authenticate, const GameConfigData& gameConfigData, SaveData& saveData);
    ~TopicRequests();

    // Whether there are any to show. The first call asks for the list; without an answer it stays empty until the next
    // login.
    bool HasNews();
    bool HasComebackCampaign();

    void HideNews(std::int32_t topicId); // for ever

private:
    using ListTask = std::unique_ptr<LegacyWebAPIGetTopicListTask>;
    template <class List>
    bool HasTopics(List& list, ListTask& task, bool isComeback);

    Authenticate& _authenticate;
    const GameConfigData& _gameConfigData;
    SaveData& _saveData;
    ListTask _news, _comeback; // while they run
    std::vector<std::unique_ptr<LegacyWebAPIHideTopicTask>> _hidden;
};

} // namespace game
