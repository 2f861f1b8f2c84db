using System.Numerics;

namespace Keepfall.Game;

/// <summary>Anchor points, set by the template. Unset ones default to the unit's transform (<c>buffPos</c> to the heart).</summary>
public partial class NFUnit
{
    /// <summary>Where attacks start.</summary>
    public Transform? attPos;

    /// <summary>The middle of the body.</summary>
    public Transform? heart;

    public Transform? buffPos;
    public Transform? topPos;
    public Transform? normalShotPos;
    public Transform[] buffPoses = [];

    /// <summary>Extra buff anchors by object name.</summary>
    public readonly Dictionary<string, Transform> buffPosesDic = [];

    /// <summary>Positions of the unit and its anchors, as of the last step.</summary>
    [RunTime] public UnitPositions posInfos { get; private set; } = new();

    /// <summary>The current attack point.</summary>
    public virtual Transform AttPos => attPos!;

    /// <summary>Puts the unit somewhere at once. Unlike a write to its transform, this also reaches the other client if this one sends its motion.</summary>
    public void PlaceAt(Vector3 position)
    {
        trans?.SetPosition(position.X, position.Y);
        Transform.Position = position;
    }

    protected override void OnWake()
    {
        attPos ??= Transform;
        heart ??= Transform;
        buffPos ??= heart;
        topPos ??= Transform;
        normalShotPos ??= Transform;
        foreach (var place in buffPoses) buffPosesDic[place.Name] = place;
        posInfos.Update(this, forced: false);
    }
}
