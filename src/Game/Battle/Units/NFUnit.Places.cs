namespace Keepfall.Game;

/// <summary>The places on a unit, which its template names. Those left out are the unit's own.</summary>
public partial class NFUnit
{
    /// <summary>Where attacks leave.</summary>
    public Transform? attPos;

    /// <summary>The middle of the body.</summary>
    public Transform? heart;

    public Transform? buffPos;
    public Transform? topPos;
    public Transform? normalShotPos;
    public Transform[] buffPoses = [];

    protected override void OnWake()
    {
        attPos ??= Transform;
        heart ??= Transform;
        buffPos ??= heart;
        topPos ??= Transform;
        normalShotPos ??= Transform;
    }
}
