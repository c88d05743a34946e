/*
 * Answers requests about a character's jobs and about the tutorial quests that teach new ones. The
 * job history in the player's status is the only record of what has been learned, and each handler
 * works on a copy of it that has to be put back. A lesson goes through two requests: Receive
 * checks the conditions and leaves a marker, and Achievement turns the marker into a job.
 */
#include "data/master/quest/MasterQuestData.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "server/game/Characters.h"
#include "server/game/Progress.h"
#include "world/tables/Ids.h"

#include <algorithm>

// Jobs: switching between those that the player's character has, and learning new ones.

namespace server {
namespace {

using game::JobHistoryParam, game::JobQuestOfferType, game::PlayerStatusPacket;

// Connects a tutorial quest with the job that it teaches.
struct Lesson {
    std::int32_t quest, job;
    std::int32_t level = 1; // required in one of the character's jobs
};
constexpr Lesson lessons[] = {{world::SwordLesson, world::Warrior},  {world::HealingLesson, world::Healer},
                              {world::MagicLesson, world::Magician}, {world::BowLesson, world::Archer},
                              {world::SongLesson, world::Bard, 3},   {world::ShieldLesson, world::Guardian, 3}};

// An entry appears when a lesson is accepted and goes when it is finished or given up. Its value
// is empty, as only its presence counts.
constexpr Shelf<game::IntegerParameter> lessonShelf{"lessons"}; // completed tutorials, by quest ID

bool HasJob(const PlayerStatusPacket& status, std::int32_t jobId) {
    return game::FindRow(status.jobHistory, &JobHistoryParam::JobId, jobId);
}

// Also serves as the answer to a refused change, so the client returns to the jobs that the server
// knows.
void ListJobs(Player& player) {
    game::JobListEvent answer;
    for (const JobHistoryParam& job : player.Get(statusShelf, player.id).jobHistory) {
        game::JobListParameter& row = answer.JobList.emplace_back();
        row.JobId = job.JobId;
        row.JobLv = job.JobLv;
        row.JobExp = job.JobExp;
    }
    player.Send(answer);
}

void AnswerWithJobs(Player& player, const game::JobListReq&) { ListJobs(player); }

// Responds with the current jobs if the change is refused. Changing to the current job succeeds, so the client can
// repeat the request.
void ChangeJob(Player& player, const game::JobChangeReq& request) {
    PlayerStatusPacket status = player.Get(statusShelf, player.id);
    // Counted before SetJob can change the list, because MakeLevelUp needs the earlier number of
    // skills.
    const std::size_t known = status.haveSkills.size();
    if (!SetJob(status, request.JobId, player.world.tables))
        return ListJobs(player);
    // Stored before anyone is told, so that the player and the others hear only of a change that
    // has been kept.
    player.Put(statusShelf, status, player.id);
    player.Send(MakeLevelUp(status, known));
    RefreshForOthers(player);
}

// Warrior has to be learned before any other job.
JobQuestOfferType GetOffer(const Lesson& lesson, const PlayerStatusPacket& status) {
    if (lesson.job != world::Warrior && !HasJob(status, world::Warrior))
        return JobQuestOfferType::NotAchievedQuest;
    // One job with the level is enough, whichever it is. A character with Warrior at 1 and Archer
    // at 3 can learn Bard, but with both at 2 the answer is LevelUnreached.
    const auto isGood = [&](const JobHistoryParam& job) { return job.JobLv >= lesson.level; };
    return std::ranges::any_of(status.jobHistory, isGood) ? JobQuestOfferType::AcceptOffer
                                                          : JobQuestOfferType::LevelUnreached;
}

// Lessons that can't be taken yet are listed too, with the reason in offerType, while those for
// jobs already learned are left out. Another category gets an empty list, so the client still has
// its answer.
void ListLessons(Player& player, const game::PossibleQuestReq& request) {
    const PlayerStatusPacket status = player.Get(statusShelf, player.id);
    game::PossibleJobQuestListEvent answer;
    if (request.Category == game::QuestCategory::Job)
        for (const Lesson& lesson : lessons)
            if (!HasJob(status, lesson.job)) {
                game::JobQuestParameter& row = answer.QuestList.emplace_back();
                row.QuestId = lesson.quest;
                row.JobId = lesson.job;
                row.offerType = GetOffer(lesson, status);
            }
    player.Send(answer);
}

// The character begins a new job at level 1.
void Learn(PlayerStatusPacket& status, std::int32_t jobId) {
    JobHistoryParam& job = status.jobHistory.emplace_back();
    job.JobId = jobId;
    job.JobLv = 1;
}

// Returns whether the operation succeeded. The conditions are checked only on Receive, so
// Achievement relies on the marker that Receive has left.
bool CarryOut(Player& player, const Lesson& lesson, game::QuestOperation operation) {
    PlayerStatusPacket status = player.Get(statusShelf, player.id);
    const bool isLearned = HasJob(status, lesson.job);
    switch (operation) {
        case game::QuestOperation::Receive:
            // Checked again here, because the list sent to the client may be out of date or the
            // request may not come from it.
            if (isLearned || GetOffer(lesson, status) != JobQuestOfferType::AcceptOffer)
                return false;
            player.Put(lessonShelf, {}, lesson.quest);
            return true;
        case game::QuestOperation::Achievement:
            // A repeated request succeeds without adding the job a second time.
            if (isLearned)
                return true;
            // Without this, a job could be learned without accepting its lesson first.
            if (!player.world.store.Find(lessonShelf, player.id, lesson.quest))
                return false;
            Learn(status, lesson.job);
            player.Put(statusShelf, status, player.id);
            break;
        // Other operations just drop the marker, so the lesson has to be accepted again.
        default:
            break;
    }
    player.world.store.Remove(lessonShelf, player.id, lesson.quest);
    return true;
}

void ChangeLesson(Player& player, const game::QuestOperationReq& request) {
    const Lesson* const lesson = game::FindRow(lessons, &Lesson::quest, request.QuestId); // null for other quests
    // A job quest that isn't a lesson has nothing to do here and is simply confirmed.
    const bool isDone = !lesson || CarryOut(player, *lesson, request.OpCode);
    AnswerQuest(player, request, isDone ? game::OperationResult::Success : game::OperationResult::Failed);
}

} // namespace

void AddJobs(Services& services) {
    services.On(AnswerWithJobs);
    services.On(ChangeJob);
    services.On(ListLessons);
    services.On(&game::QuestOperationReq::Category, game::QuestCategory::Job, ChangeLesson);
}

} // namespace server
