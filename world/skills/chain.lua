function SkillOnStart()
    Approach()
end

function SkillOnArriveAll()
    Aside()
    Play(0, ATTACK, BASH)
    SkillPlaySE(0.15, SWING, 0)
    Show(0.25, "btl_star", YOU)
    Land(0.28)
    Retreat(0.7)
end
