namespace Keepfall.Game;

/// <summary>The castle parts that one preview makes pulse: those that its paths crossed when it was last drawn.</summary>
public sealed class PenetrationPulse
{
    readonly HashSet<AddColorControl> pulsing = [], crossed = [];

    /// <summary>Records the colliders that a path of the current redraw has crossed.</summary>
    public void Cross(HashSet<NFCollider> passed)
    {
        foreach (var collider in passed)
            if (collider.Get<AddColorControl>() is { } part) crossed.Add(part);
    }

    /// <summary>Ends a redraw: only the parts it crossed keep pulsing.</summary>
    public void UpdatePenetrationState(NFSkillTips? tips)
    {
        foreach (var part in pulsing)
            if (!crossed.Contains(part) && pulsing.Remove(part)) tips?.RemovePenetrationStage(part);
        foreach (var part in crossed)
            if (pulsing.Add(part)) tips?.AddPenetrationStage(part);
        crossed.Clear();
    }
}
