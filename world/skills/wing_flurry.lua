function SkillOnStart()
    Approach()
end

function SkillOnArriveAll()
    Aside()
    Play(0, ATTACK, SPIN)
    SkillPlaySE(0.2, WIND, 0)
    Land(0.3, "btl_slash")
    Retreat(0.9)
end
