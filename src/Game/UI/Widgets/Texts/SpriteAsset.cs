namespace Keepfall.Game;

/// <summary>Pictures that a text may show by the sheet's name and their number: <c>&lt;image=face.3/&gt;</c>.</summary>
[Authored]
public sealed class SpriteAsset
{
    public string name = "";
    public List<SpriteAssetInfor> listSpriteAssetInfor = [];

    [Authored]
    public sealed class SpriteAssetInfor
    {
        public int ID;
        public string name = "";
        public Sprite? sprite;
    }
}
