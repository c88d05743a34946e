function SkillOnStart()
    Approach()
end

function SkillOnArriveAll()
    Aside()
    Play(0, ATTACK)
    SkillPlaySE(0.2, SWING, 0)
    Show(0.28, "btl_slash", YOU)
    Land(0.32)
    Retreat(0.8)
end
