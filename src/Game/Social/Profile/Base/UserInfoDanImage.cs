namespace Keepfall.Game;

/// <summary>The emblem of a rank.</summary>
public sealed class UserInfoDanImage : UserInfoImageBase
{
    /// <summary>In place of the points of somebody who had no rank.</summary>
    public const int Unranked = -1;

    protected override Sprite? SpriteOf(int points) =>
        points == Unranked ? ZResTool.GetSprite(ZResTool.AtlasType.rankicon, "00") : ZResTool.GetRankIcon(points);
}
