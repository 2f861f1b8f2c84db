namespace Keepfall.Game;

/// <summary>One star of a star widget.</summary>
[Authored]
public sealed class StarShow
{
    public Image? imgNum, imgCard;

    /// <summary>The position to which a newly won star flies.</summary>
    public Transform? transFlyPos;
    public Sprite[] sps = [];
}
