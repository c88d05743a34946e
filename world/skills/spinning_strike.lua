function SkillOnStart()
    Approach()
end

function SkillOnArriveAll()
    Aside()
    Play(0, ATTACK, SPIN)
    SkillPlaySE(0.2, SWING, 0)
    SkillPlaySE(0.5, SWING, 0)
    Show(0.3, "btl_whirl", ME)
    EachTarget(function(who)
        Land(0.42, "btl_hit", who)
    end)
    Retreat(1)
end
