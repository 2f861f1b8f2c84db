namespace Keepfall.Game;

/// <summary>Heals a unit through its harm pipeline.</summary>
public sealed class NFA_AddHp : NFHarmAction
{
    public enum AddType { 数值加, 最大生命值百分比 }

    [NFReads<NFUnitInfo>(Needed = true)] public string targetUnit = "";
    [NFParam] public AddType addType;

    /// <summary>Names the amount: health, or a share of the maximum from 0 to 1.</summary>
    [NFParam(Needed = true)] public string value = "";

    /// <summary>Passed on as the hit's <see cref="NFHarmEvent.allshowNum"/>.</summary>
    [NFParam] public bool show;

    protected override void DeclareKeys()
    {
        SetBBKeys<NFUnitInfo>(targetUnit);
        SetBBKeys<float>(value);
    }

    protected override void Run()
    {
        if ((NFHarmableUnit?)UnitAt(targetUnit) is not { } target) return;
        var amount = Read<float>(value) * (addType == AddType.最大生命值百分比 ? target.maxHp : 1);
        target.Harm(HitOn(target, -amount, allshowNum: show));
    }
}
