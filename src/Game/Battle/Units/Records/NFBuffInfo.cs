namespace Keepfall.Game;

/// <summary>The record of a buff.</summary>
public sealed class NFBuffInfo : NFUnitInfo
{
    /// <summary>The unit that it is or was on.</summary>
    public NFUnitInfo? addToUnit;

    internal override void Take(NFUnit unit)
    {
        addToUnit = ((NFBuff)unit).addToUnitInfo;
        base.Take(unit);
    }
}
