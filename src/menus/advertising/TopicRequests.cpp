/*
 * Fetches topic lists by polling and caches them in the save data. HasNews and HasComebackCampaign
 * share HasTopics, which sends a request if there is neither a list nor a running task, and stores
 * the filtered answer in a later call.
 */
#include "menus/advertising/TopicRequests.h"

#include "data/player/SaveData.h"
#include "net/web/LegacyWebAPITask.h"

#include <cstdlib>
#include <utility>

namespace game {
namespace {

using TopicCategory = WebTopicInfo::TransitionCategory;

template <class List>
std::vector<WebTopicInfo> TakeTopics(const List& list, const LegacyWebAPIGetTopicListTask& task) {
    std::vector<WebTopicInfo> topics;
    // Without a result the vector stays empty. The caller stores it all the same, which prevents
    // another request. A topic without transition_flg has its category number in transition_page:
    // "3" becomes category 3, and text without a leading number becomes 0.
    if (task.result)
        for (const GetTopicResponseData& topic : task.result->topics)
            if (list.IsShowableTopic(topic.topic_id))
                topics.push_back({topic.topic_id, topic.banner_image_id,
                                  topic.transition_flg
                                      ? TopicCategory::Url
                                      : static_cast<TopicCategory>(std::atoi(topic.transition_page.c_str())),
                                  topic.transition_page});
    return topics;
}

} // namespace

TopicRequests::TopicRequests(Authenticate& authenticate, const GameConfigData& gameConfigData, SaveData& saveData)
    : _authenticate(authenticate), _gameConfigData(gameConfigData), _saveData(saveData) {}

// Defined here because deleting the tasks needs their complete types, which the header only
// declares.
TopicRequests::~TopicRequests() = default;

template <class List>
bool TopicRequests::HasTopics(List& list, ListTask& task, bool isComeback) {
    if (!list.topicList && !task) {
        task = std::make_unique<LegacyWebAPIGetTopicListTask>(
            _authenticate, _gameConfigData, isComeback ? TopicTypeCode::Comeback : TopicTypeCode::InformationGame2);
        task->Send();
    }
    // The exchange empties the member, while the temporary keeps the task alive until TakeTopics
    // has read its result.
    if (task && !task->IsRunning())
        list.topicList = TakeTopics(list, *std::exchange(task, nullptr));
    return list.topicList && !list.topicList->empty();
}

bool TopicRequests::HasNews() { return HasTopics(_saveData.webTopicList, _news, false); }
bool TopicRequests::HasComebackCampaign() { return HasTopics(_saveData.comebackTopicList, _comeback, true); }

void TopicRequests::HideNews(std::int32_t topicId) {
    // Drops finished tasks only, since erasing a running one would destroy it in the middle of its
    // request.
    std::erase_if(_hidden, [](const auto& task) { return !task->IsRunning(); });
    _hidden.push_back(std::make_unique<LegacyWebAPIHideTopicTask>(_authenticate, _gameConfigData,
                                                                  TopicTypeCode::InformationGame2, topicId));
    _hidden.back()->Send();
}

} // namespace game
