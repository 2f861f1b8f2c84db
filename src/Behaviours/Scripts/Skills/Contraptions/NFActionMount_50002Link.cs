namespace Keepfall.Game;

/// <summary>Draws the jellyfish's lightning to the unit that it tracks.</summary>
[Needs(Target)]
public sealed class NFActionMount_50002Link : UnitScript
{
    const string Target = "追踪目标1";

    /// <summary>Has a <see cref="LightingDiffuseLine"/> on its root.</summary>
    public Template linkTemplate = null!;

    public Transform shotPoint = null!;

    /// <summary>Created on first use, and kept with the pooled object.</summary>
    LightingDiffuseLine? link;

    protected override void End() => Clear();

    protected override void OnLateFrame()
    {
        if (!Life.Alive) return;
        if (Need<NFUnitInfo>(Target) is not { destroyed: false, unit: not null } target)
        {
            Clear();
            return;
        }
        link ??= linkTemplate.Create(Object).Get<LightingDiffuseLine>()!;
        link.Object.Active = true;
        link.startTrans!.Position = shotPoint.Position;
        link.targetTrans!.Position = target.heartPosition;
    }

    void Clear() => link.Live()?.Object.Active = false;
}
