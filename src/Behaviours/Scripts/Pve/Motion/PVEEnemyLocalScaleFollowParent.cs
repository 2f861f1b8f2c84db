using System.Collections;

namespace Keepfall.Game;

/// <summary>Gives all objects from its own down the unit's scale as their own, for looks that grow faster than the unit.</summary>
public sealed class PVEEnemyLocalScaleFollowParent : StageEnemyScript
{
    readonly List<Transform> followers = [];
    Routine? following;

    protected override void Begin()
    {
        followers.Clear();
        Collect(Object);
        Act(ref following, Follow());
    }

    void Collect(SceneObject at)
    {
        if (at != unit.Object) followers.Add(at.Transform);
        foreach (var child in at.Children) Collect(child);
    }

    IEnumerator Follow()
    {
        while (true)
        {
            foreach (var follower in followers) follower.LocalScale = unit.Transform.LocalScale;
            yield return null;
        }
    }
}
