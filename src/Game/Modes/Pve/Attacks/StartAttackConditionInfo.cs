namespace Keepfall.Game;

/// <summary>When a monster begins an attack.</summary>
public sealed class StartAttackConditionInfo
{
    public enum AttackConditionType
    {
        /// <summary>Always.</summary>
        Continue,

        /// <summary>It was hurt by a share of its health within some seconds.</summary>
        Ratio,

        /// <summary>Once, below a share of its health.</summary>
        Residue,

        /// <summary>Once, when it dies.</summary>
        Dead,
    }

    readonly AttackConditionType type;

    /// <summary>Shares of the full health.</summary>
    readonly float hitHp, leftHp;

    /// <summary>Seconds in which the damage counts, and of the pause after the attack.</summary>
    readonly float hitHpTime, cd;
    readonly DamageWindow? window;

    float cdCountTime;
    bool hadItsPhase;

    /// <param name="text">The type, then what it needs, separated by commas.</param>
    public StartAttackConditionInfo(string text, SelfStatisticalComponent statistics)
    {
        var numbers = ZMethodTool.Split(text, ',', 0f);
        type = (AttackConditionType)numbers[0];
        switch (type)
        {
            case AttackConditionType.Continue:
                cd = numbers[1];
                break;
            case AttackConditionType.Ratio:
                (hitHp, hitHpTime, cd) = (numbers[1], numbers[2], numbers[3]);
                window = new();
                statistics.Windows.Add(window);
                break;
            case AttackConditionType.Residue:
                (leftHp, cd) = (numbers[1], numbers[2]);
                break;
        }
    }

    /// <summary>Counts the pause down. Call it once a tick.</summary>
    public bool IsReady() => (cdCountTime -= TSWorld.baseUpdateTime) <= 0;

    /// <summary>Whether the attack is to begin. Call it once a tick.</summary>
    public bool Holds(HpComponent monster, bool dizzy, JudgeAttackComponent.Entry attack)
    {
        if (monster.isDead != (type == AttackConditionType.Dead) || hadItsPhase) return false;
        return type switch
        {
            AttackConditionType.Continue => true,
            AttackConditionType.Ratio => window!.Reaches(monster.maxHp * hitHp, hitHpTime),
            AttackConditionType.Residue => monster.hp < monster.maxHp * leftHp,
            _ => !dizzy && EndsAfterTimes(attack),
        };
    }

    /// <summary>The dead wait until their attacks are over, so an attack at death needs a number of times. One without is left out.</summary>
    bool EndsAfterTimes(JudgeAttackComponent.Entry attack)
    {
        if (attack.Stop is { type: StopAttackConditionInfo.FarStopConditionType.Times }) return true;
        hadItsPhase = true;
        Log.Error(attack.Stop is { } stop ? $"死亡触发的停止条件结束 {stop.type}" : $"停止攻击条件错误 {attack.Action.index}");
        return false;
    }

    /// <summary>The attack is over: begins the pause.</summary>
    public void Reset()
    {
        cdCountTime = cd;
        hadItsPhase = type is AttackConditionType.Residue or AttackConditionType.Dead;
    }
}
