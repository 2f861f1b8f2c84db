using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Grows and shrinks once after the start, and again at a notice of that name. Only <see cref="ChangeType.先大后小"/> does anything.</summary>
public sealed class PVEEnemyChangeSelfScale : StageEnemyScript
{
    public enum ChangeType
    {
        先大后小,
        先小后大,
        一直大,
        一直小,
    }

    /// <summary>Seconds of both parts.</summary>
    public float growTime, shrinkTime;
    public Vector3 growVec = Vector3.One, shrinkVec = Vector3.One;
    public ChangeType changeType;

    /// <summary>Gives the unit its own size when it is made.</summary>
    public bool isInitOne;

    Routine? change;

    protected override void Wake()
    {
        base.Wake();
        if (isInitOne) unit.Transform.LocalScale = Vector3.One;
    }

    protected override void Begin() => Act(ref change, Change());

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == nameof(ChangeType.先大后小)) Act(ref change, Change());
    }

    IEnumerator Change()
    {
        if (changeType != ChangeType.先大后小) yield break;
        yield return To(growVec, growTime);
        yield return To(shrinkVec, shrinkTime);
    }

    IEnumerator To(Vector3 scale, float seconds)
    {
        var from = unit.Transform.LocalScale;
        var elapsed = 0f;
        while (elapsed < seconds)
        {
            yield return null;
            elapsed += Time.Delta;
            unit.Transform.LocalScale = Vector3.Lerp(from, scale, Math.Min(elapsed / seconds, 1));
        }
    }
}
