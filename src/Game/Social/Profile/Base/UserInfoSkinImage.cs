namespace Keepfall.Game;

/// <summary>The head of a hero in one of his skins.</summary>
public sealed class UserInfoSkinImage : UserInfoImageBase
{
    protected override Sprite? SpriteOf(int skin) => ZResTool.GetSprite(ZResTool.AtlasType.herolist, skin + "_skin");
}
