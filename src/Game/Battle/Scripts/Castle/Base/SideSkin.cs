namespace Keepfall.Game;

/// <summary>Dresses the rig of its object in the skin "blue" on the left side of the screen and "red" on the right.</summary>
public sealed class SideSkin : Component
{
    Skeleton skeleton = null!;
    NFUnit? unit;
    string blue = "blue", red = "red";

    /// <summary>Goes by the team of the unit above instead of the facing, for units that turn round or change sides.</summary>
    public bool byTeam;

    /// <summary>Prefix of the skin's name, as in "gilded blue".</summary>
    public string Look
    {
        get;
        set
        {
            field = value;
            blue = $"{value} blue".TrimStart();
            red = $"{value} red".TrimStart();
        }
    } = "";

    protected override void OnWake()
    {
        skeleton = Get<Skeleton>()!;
        unit = byTeam ? Object.FindAbove<NFUnit>() : null;
    }

    // Whole castles are turned after their parts were made.
    protected override void OnLateFrame()
    {
        var skin = SideLook.IsOnRight(unit, Transform) ? red : blue;
        if (skeleton.SkinName != skin) skeleton.SkinName = skin;
    }
}
