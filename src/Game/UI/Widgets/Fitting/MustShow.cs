namespace Keepfall.Game;

/// <summary>What only strong devices show.</summary>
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
