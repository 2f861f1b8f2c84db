namespace Keepfall.Game;

/// <summary>One star of a star widget.</summary>
[Authored]
public sealed class StarShow
{
    public Image? imgNum, imgCard;

    /// <summary>Where a star that was won flies to.</summary>
    public Transform? transFlyPos;
    public Sprite[] sps = [];
}
