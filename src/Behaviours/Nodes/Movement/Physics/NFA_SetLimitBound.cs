namespace Keepfall.Game;

/// <summary>Sets the rectangle that a unit may not leave. <see cref="NFA_SetUseLimitBoundsState"/> turns it on.</summary>
public sealed class NFA_SetLimitBound : NFMotionAction
{
    public enum SetType { MyTeam, OtherTeam, Custom }

    [NFReads<NFUnitInfo>(Needed = true)] public string? setUnitName;
    [NFParam] public SetType setType;

    /// <summary>Centre and size of the custom rectangle.</summary>
    [NFParam] public float x, y, width, height;

    protected override NFUnit? Target => UnitAt(setUnitName);

    protected override void Apply(NFTransform motion) => motion.limitBound = setType switch
    {
        SetType.MyTeam => motion.unit.team?.moveRange,
        SetType.OtherTeam => motion.unit.team?.other?.moveRange,
        SetType.Custom => new Area(x - width / 2, y - height / 2, width, height),
        _ => null,
    } ?? motion.limitBound;
}
