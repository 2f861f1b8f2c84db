namespace Keepfall.Game;

/// <summary>The screen of the heroes and their skins.</summary>
[Placeholder("heroes")]
public sealed class HeroWidget : ZWidget<HeroWidget>
{
    /// <summary>The hero that shows, and the skin that is chosen.</summary>
    public int heroId;
    public int skinId;

    /// <summary>The chosen skin was bought, and the hero puts it on.</summary>
    public void UnlockSkinCallback()
    {
        if (ZUserData.instance is not { } player) return;
        player.GetSkinData(skinId)?["is_unlock"] = true;
        player.GetRole(heroId)?["skin"] = skinId;
    }
}
