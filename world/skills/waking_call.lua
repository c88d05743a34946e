function SkillOnStart()
    Murmur("btl_sunrise")
end

function SkillOnArriveAll()
    Play(0, CAST)
    SkillEndEffect(0, 90)
    SkillPlaySE(0.1, LIGHT, 0)
    EachTarget(function(who)
        Show(0.2, "btl_sunbeams", who, ROOT)
        SkillPlayDamage(0.5, who)
    end)
    SkillPlayScriptTime(1.4)
end
