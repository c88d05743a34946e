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

// Asynchronously loads the news and campaigns for AdvertisingMain from the web service.
class TopicRequests {
public:
    TopicRequests(Authenticate& authenticate, const GameConfigData& gameConfigData, SaveData& saveData);
    ~TopicRequests();

    // Returns whether there is news to show. The first call requests the list. Without a response, the list stays empty
    // until the next login.
    bool HasNews();
    bool HasComebackCampaign();

    void HideNews(std::int32_t topicId); // hides this news permanently

private:
    using ListTask = std::unique_ptr<LegacyWebAPIGetTopicListTask>;
    template <class List>
    bool HasTopics(List& list, ListTask& task, bool isComeback);

    Authenticate& _authenticate;
    const GameConfigData& _gameConfigData;
    SaveData& _saveData;
    ListTask _news, _comeback; // set while the requests are running
    std::vector<std::unique_ptr<LegacyWebAPIHideTopicTask>> _hidden;
};

} // namespace game
