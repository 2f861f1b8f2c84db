using System.Numerics;

namespace Keepfall.Game;

/// <summary>A skill of several blows during one animation.</summary>
public sealed class DoubleHitData : PlayAnimBaseInfo
{
    /// <summary>A blow.</summary>
    /// <param name="createTime">Seconds after the animation has begun.</param>
    /// <param name="attackRadius">Half the radius of the cone.</param>
    public readonly record struct DoubleHitStruct(float createTime, float attack, float attackRadius, float attackAngle, Vector3 offsetPos);

    public readonly Transform attackPos;
    public readonly DoubleHitStruct[] doubleHitStructs;

    /// <summary>Seconds since its animation has begun.</summary>
    public float recordTime;

    /// <summary>The blows that have been made.</summary>
    public int createCount;

    /// <param name="text">Kind, animation, number of the point, action, 1 for standing still, and the blows, separated by colons; the blows by question
    /// marks.</param>
    public DoubleHitData(string text, TSEntity entity, int index)
    {
        if (text.Split(':') is not ["1", var animation, var point, var action, var still, var blows])
            throw new FormatException($"a monster's skill has six parts and the kind 0 or 1, not \"{text}\"");
        (animName, actionName, stopMoveAttack, this.index) = (animation, action, still == "1", index);
        animType = AnimType.Skill;
        conditionClassType = ConditionClassType.DoubleHit;
        attackPos = entity.GetTargetPosByType(PosType.Skill, point.GetStrVal(0));
        doubleHitStructs = [.. blows.Split('?').Select(BlowOf).OrderBy(static blow => blow.createTime)];
    }

    /// <summary>All blows have been made.</summary>
    public bool IsMade => createCount == doubleHitStructs.Length;

    public override void Begin() => (recordTime, createCount) = (0, 0);

    static DoubleHitStruct BlowOf(string text) => text.Split(',') is [var time, var attack, var radius, var angle, var offset]
        ? new(time.GetStrVal(0f), attack.GetStrVal(0f), radius.GetStrVal(0f), angle.GetStrVal(0f), NewPveData.PlaceOf(offset))
        : throw new FormatException($"a blow has five values, not \"{text}\"");
}
