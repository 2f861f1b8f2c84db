namespace Keepfall.Game.Tests;

/// <summary>A sync node that notes the value it starts with, and runs until someone stops it.</summary>
public sealed class SyncProbe : NFActionSync
{
    [NFParam] public string? power;

    public List<float> Starts { get; } = [];

    public override void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree)
    {
        base.Init(unit, info, tree);
        SetBBKeys<float>(power);
        SetBBKeys<NFUnitInfo>("target");
    }

    public override void MyStart() => Starts.Add(tree.GetExpressionVal(power!));
}
