namespace Keepfall.Game;

/// <summary>Hides a picture where it would lie in the road's earth.</summary>
public sealed class StaysAboveRoad : Component
{
    bool hidden;

    protected override void OnLateFrame()
    {
        var below = RoadLook.Surface is { } road && Transform.Position.Y < road - .2f;
        if (below == hidden) return;
        hidden = below;
        foreach (var visual in Object.FindAllBelow<Visual>()) visual.Enabled = !below;
        if (below && Get<Trail>() is null) EffectManager.current?.CreateEffect("stone-chips", Transform.Position, System.Numerics.Quaternion.Identity);
    }
}
