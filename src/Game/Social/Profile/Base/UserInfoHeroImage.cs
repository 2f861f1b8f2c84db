/*
 * Turns a hero's id into the picture of his default skin; HeadOf also serves the season tickets.
 */
namespace Keepfall.Game;

/// <summary>The head of a hero.</summary>
public sealed class UserInfoHeroImage : UserInfoImageBase
{
    public static Sprite? HeadOf(int hero) => ZResTool.GetSprite(ZResTool.AtlasType.herolist, GamePara.GetRoleDefultSkinId(hero) + "_hero");

    protected override Sprite? SpriteOf(int id) => HeadOf(id);
}
