#pragma once

#include <cstdint>

namespace game {

class SaveData;
class TitleUI;

// Plays the opening movie while the player is idle. A touch ends it.
class TitleStateDemo {
public:
    enum class Step : std::int32_t { None = 0, StartDemo = 1, PrepareMovie = 2, PlayingMovie = 3, Finish = 8 };

    static constexpr float FadeDuration = 0.8f;

    TitleStateDemo(const SaveData& saveData, TitleUI& menuUI) : _saveData(saveData), _menuUI(menuUI) {}

    // Whether the movie for the current orientation is installed.
    static bool HasMovie(const SaveData& saveData);

    void Enter();
    void Execute();
    void Exit();
    bool IsFinished() const { return _step == Step::None; }

    void StartDemo(); // hides the title screen
    void StopDemo();  // shows the title screen

private:
    void LoadMovie();
    void PrepareMovie();
    void PlayMovie();
    void Finish();

    Step _step = Step::None;
    const SaveData& _saveData;
    TitleUI& _menuUI;
};

} // namespace game
