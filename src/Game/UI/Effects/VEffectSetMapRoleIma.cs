namespace Keepfall.Game;

/// <summary>Sets an image to the exploration-map figure of the player's current hero.</summary>
public sealed class VEffectSetMapRoleIma : VEffectBase
{
    public Image targetIma = null!;

    public override ValueTask Play()
    {
        var image = Need(targetIma);
        image.Sprite = Assets.Load<Sprite>("newpve", "player", $"{ZUserData.instance?.CurrentFormationId}");
        image.TakeSpriteSize();
        return Tween.Wait(0).Over();
    }

    public override string GetName() => "获取大地图角色形象";
}
