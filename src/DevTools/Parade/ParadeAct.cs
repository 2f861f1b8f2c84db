using System.Numerics;

namespace Keepfall.Game;

/// <summary>The options with which an entry of the parade is played.</summary>
public sealed record ParadeAct(ParadeEntry Entry)
{
    public const int UsualCaster = 100005;

    public const float Early = .4f, UnderFire = 2.8f;

    public const string AtHero = "hero", AtServant = "servant", AtWall = "wall", AtAlly = "ally", AtOwnServant = "helper";

    /// <summary>In the order in which they are tried until a skill does something.</summary>
    public static readonly string[] Aims = [AtHero, AtServant, AtWall, AtAlly, AtOwnServant];

    /// <summary>One of <see cref="Aims"/>, or a fight point "x,y". Null leaves the choice to the parade.</summary>
    public string? Aim { get; init; }

    /// <summary>Seconds into the scene. At first shots fly at the servants; from <see cref="UnderFire"/> on they are about to hit the heroes.</summary>
    public float CastTime { get; init; } = Early;

    /// <summary>Null ends the scene once nothing more happens.</summary>
    public float? Seconds { get; init; }

    /// <summary>Of the heroes and the cards.</summary>
    public int Level { get; init; } = 1;

    /// <summary>Who casts a skill that belongs to no hero.</summary>
    public int Caster { get; init; } = UsualCaster;

    /// <summary>The right hero has the entry in his deck. Only an <see cref="Interruption"/> casts from there.</summary>
    public bool FromRight { get; init; }

    /// <summary>The player is on the right team, and so sees the fight mirrored.</summary>
    public bool Mirrored { get; init; }

    /// <summary>Also plays it from the other side, and reports what came out differently there.</summary>
    public bool BothSides { get; init; }

    public int Seed { get; init; } = 1;

    /// <summary>The same scene without the cast or the part. The report has the differences between the two.</summary>
    public bool IsControl { get; init; }

    public static Vector2? PointOf(string aim) =>
        aim.Split(',') is [var x, var y] && NFUnit.String2Float(x) is { } across && NFUnit.String2Float(y) is { } up ? new(across, up) : null;
}
