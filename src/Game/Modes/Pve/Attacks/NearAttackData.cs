namespace Keepfall.Game;

/// <summary>A monster's blow.</summary>
public sealed class NearAttackData : PlayAnimBaseInfo
{
    readonly float cd, createAttackTime;

    /// <summary>Damage, and the cone that it reaches.</summary>
    public readonly float attack, attackAngle, attackRadius;
    public readonly Transform attackPos;

    /// <summary>The present attack has struck.</summary>
    public bool createHarm;

    float time, createAttackCountTime;

    /// <param name="nearAttack">Damage, pause after a blow, animation, delay of the blow, radius and angle of its cone, separated by commas.</param>
    public NearAttackData(string nearAttack, float attackRate, Transform attackPos)
    {
        if (nearAttack.Split(',') is not [var damage, var pause, var animation, var delay, var radius, var angle])
            throw new FormatException($"a near attack has six values, not \"{nearAttack}\"");
        (attack, cd, createAttackTime) = (damage.GetStrVal(0f) * attackRate, pause.GetStrVal(0f), delay.GetStrVal(0f));
        (attackRadius, attackAngle) = (radius.GetStrVal(0f), angle.GetStrVal(0f));
        animName = animation;
        this.attackPos = attackPos;
    }

    /// <summary>Counts the pause after a blow. Call it once a tick.</summary>
    public bool IsReady() => (time -= TSWorld.baseUpdateTime) <= 0;

    /// <summary>Counts the delay of the blow. Call it once a tick.</summary>
    public bool Strikes() => (createAttackCountTime -= TSWorld.baseUpdateTime) <= 0;

    public override void Begin() => createAttackCountTime = createAttackTime;

    public override void SetEnd()
    {
        base.SetEnd();
        createHarm = false;
        time = cd;
    }
}
