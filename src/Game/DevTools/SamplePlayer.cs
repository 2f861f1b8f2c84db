namespace Keepfall.Game;

/// <summary>Somebody who is logged in, for what is looked at without a server.</summary>
static class SamplePlayer
{
    public static ZUserData Enter()
    {
        OwnTables.Load();
        if (ZUserData.instance is { } there) return there;
        var player = new SceneObject("player").Add<ZUserData>();
        player.SetUser(new() { ["coin"] = 52480, ["gem"] = 1860, ["build_goods"] = 3275, ["rmb_ticket"] = 120 });
        player.exploreTiLi = new() { ["tili"] = 12 };
        return player;
    }
}
