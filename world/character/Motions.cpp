#include "core/const/AnimationGroupConstant.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "platform/animation/AnimationGroupList.h"
#include "world/character/Poser.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <iterator>
#include <string>

namespace world {
namespace {

using Group = game::AnimationGroupConstant;

// The motions by which the game asks for them. The list is by rising number.
struct Motion {
    std::int32_t group;
    std::string clip;
    bool isLoop = true;
    std::int32_t next = 0; // none
};
const std::vector<Motion> motions = {
    {Group::ANIM_CREATE_IDLE, "idle_create"},
    {Group::ANIM_CREATE_GESTURE1, "gesture1", false, Group::ANIM_CREATE_IDLE},
    {Group::ANIM_COMMON_IDLE, "idle"},
    {Group::ANIM_COMMON_WALK, "walk"},
    {Group::ANIM_COMMON_RUN, "run"},
    {Group::ANIM_COMMON_DASH, "run"},
    {Group::ANIM_COMMON_SIT_START, "sit_down", false},
    {Group::ANIM_COMMON_SIT_LOOP, "sit"},
    {Group::ANIM_COMMON_SIT_END, "stand_up", false},
    {10151, "nod", false},
    {10152, "deny", false},
    {10153, "clap", false},
    {10154, "ponder", false},
    {Group::ANIM_EMOTION_WEEP, "weep", false},
    {10156, "stretch", false},
    {Group::ANIM_EMOTION_BYEBYE, "wave", false},
    {Group::ANIM_EMOTION_HAPPY, "rejoice", false},
    {Group::ANIM_EMOTION_SALUTATION_H, "bow", false},
    {Group::ANIM_EMOTION_CHEER, "cheer", false},
    {Group::ANIM_EMOTION_PVP_WIN, "cheer", false},
};

std::vector<std::uint8_t> MakeGroupList(const std::vector<Motion>& list) {
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    out.WriteInt(game::AnimationGroupList::Signature);
    out.WriteInt(game::AnimationGroupList::Version);
    out.WriteInt(static_cast<std::int32_t>(list.size()));
    for (const Motion& motion : list) {
        out.WriteInt(motion.group);
        out.WriteCompressedUTF8(motion.clip);
        out.WriteInt(motion.next);
        out.WriteBool(motion.isLoop);
    }
    return buffer.ToArray();
}

} // namespace

void AddMotions(Files& files) {
    files.Add("system/anim_group.bin/groups.bytes", MakeGroupList(motions));
    // What somebody does in place of standing around.
    for (const std::string work : {"hammer", "knead", "grind", "read", "strum", "guard", "measure", "clasp", "peer"})
        files.Add("animations/npc/" + work + "/anim_group.bin/groups.bytes",
                  MakeGroupList({{Group::ANIM_COMMON_IDLE, work}}));

    const Model skeleton = MakeHumanSkeleton();
    std::vector<Clip> clips = MakeHumanClips(skeleton);
    std::ranges::move(MakeGestures(skeleton), std::back_inserter(clips));
    for (const Clip& clip : clips) {
        Model motion = skeleton;
        motion.clips = {clip};
        for (const char* gender : {"hm", "hf"})
            files.Add(std::string("animations/pc/") + gender + "/common/" + clip.name + ".glb", motion.ToGlb());
        // In character creation each gender has its own, by the same names.
        const auto addCreation = [&](const std::string& gender, const std::string& name) {
            motion.clips[0].name = name;
            files.Add("animations/pc/" + gender + "/" + name + "/" + name + ".glb", motion.ToGlb());
        };
        if (clip.name == "idle") {
            addCreation("hm", "idle_create");
            addCreation("hf", "idle_create");
        } else if (clip.name == "cheer") {
            addCreation("hm", "gesture1");
        } else if (clip.name == "wave") {
            addCreation("hf", "gesture1");
        }
    }
}

} // namespace world
