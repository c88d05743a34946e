function SkillOnStart()
    Murmur("btl_charge_water")
end

function SkillOnArriveAll()
    Play(0, CAST)
    SkillEndEffect(0, 90)
    SkillPlaySE(0.2, BUBBLE, 0)
    EachTarget(function(who)
        Show(0.25, "btl_bubble", who)
    end)
    SkillPlayScriptTime(1.2)
end
