namespace Keepfall.Game;

/// <summary>The barrier generator: a beam runs from it to its barrier for as long as that stands.</summary>
public sealed class NFActionMount_02660Servant : MachineScript
{
    /// <summary>The beam; its x scale is its length.</summary>
    public SceneObject? particalObj;

    Action? unlink;

    protected override string AttackNotice => "attack";

    protected override void Notice(string name, NFActionTree tree)
    {
        base.Notice(name, tree);
        if (name != "attack" || Need<NFUnitInfo>(tree, "创建护盾") is not { unit: { } barrier } record) return;
        unlink?.Invoke();
        if (particalObj?.Transform is { } beam) beam.LocalScale = beam.LocalScale with { X = MathF.Abs(unit.AttPos.Position.X - record.heartPosition.X) };
        unlink = While(barrier, () => particalObj?.Active = true, () => particalObj.Live()?.Active = false);
        // PENDING(castle challenge): put the barrier on the roads that the generator's rows touch, once the challenge has roads.
    }
}
