-- The answer to every attack that somebody has guarded against.
function SkillOnGuardSuccess()
    EachTarget(function(who)
        Show(0, "btl_spark", who)
    end)
end
