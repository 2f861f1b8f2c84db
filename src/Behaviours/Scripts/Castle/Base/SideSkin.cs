namespace Keepfall.Game;

/// <summary>Dresses the rig of its object in the skin "blue" on the left side of the screen and "red" on the right.</summary>
public sealed class SideSkin : Component, IShowsSprites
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

    IEnumerable<Sprite> IShowsSprites.AllSprites =>
        from skin in Get<Skeleton>()?.Rig?.Skins ?? []
        where skin.Name == blue || skin.Name == red
        from part in skin.Parts
        where part is not null
        select part.Sprite;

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
