/*
 * Queues an open, a write, a close and a late write for one file id, then steps the manager frame
 * by frame and compares the order and results of the callbacks.
 */
#include "TempFolder.h"
#include "core/file/FileManager.h"
#include "engine/app/Paths.h"

#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(FileManager, RunsOneRequestAFrameInOrder) {
    const TempFolder folder;
    const std::string before = engine::Paths::GetPersistentData();
    engine::Paths::SetPersistentData(folder.Path());
    FileManager::Initialize();

    std::vector<std::pair<char, ResultCode>> answers;
    const auto answer = [&](char request) {
        return [&answers, request](Result result) { answers.emplace_back(request, result.GetCode()); };
    };
    const auto answerWithCount = [&](char request) {
        return [&answers, request](std::int64_t, Result result) { answers.emplace_back(request, result.GetCode()); };
    };
    const std::vector<std::uint8_t> data = {1, 2, 3};
    // The id is returned before the file is opened, so further requests can be queued for it at
    // once.
    const std::int32_t id = FileManager::Open(FileDevice::Media, "a", FileOpen::Write, answer('o'));
    FileManager::Write(id, data, answerWithCount('w'));
    FileManager::Close(id, answer('c'));
    // This write comes after the close, so it must fail, yet its callback still has to arrive.
    FileManager::Write(id, data, answerWithCount('w'));
    EXPECT_TRUE(FileManager::IsBusy(id));

    // The open and the write take frames 1 and 2. The close runs in frame 3, and from then on the
    // id is invalid.
    for (std::size_t frame = 1; frame <= 4; ++frame) {
        FileManager::Update();
        EXPECT_EQ(answers.size(), frame);
        EXPECT_EQ(FileManager::IsValid(id), frame < 3);
    }
    // With the queue empty, another update must not add an answer.
    FileManager::Update();
    const std::vector<std::pair<char, ResultCode>> expected = {
        {'o', ResultCode::Success}, {'w', ResultCode::Success}, {'c', ResultCode::Success}, {'w', ResultCode::Failed}};
    EXPECT_EQ(answers, expected);
    EXPECT_EQ(std::filesystem::file_size(folder / "a"), 3u);

    FileManager::Terminate();
    engine::Paths::SetPersistentData(before);
}

} // namespace
} // namespace game
