namespace Keepfall.Game;

/// <summary>Objects that only show at high graphics quality.</summary>
public sealed class MustShow : Component
{
    public SceneObject[] highSpecificationsObjs = [];

    bool? high;

    public void SetHighSpecifications(bool bln)
    {
        if (high == bln) return;
        high = bln;
        foreach (var shown in highSpecificationsObjs) shown.Active = bln;
    }
}
