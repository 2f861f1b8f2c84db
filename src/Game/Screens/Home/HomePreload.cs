using System.Collections;

namespace Keepfall.Game;

/// <summary>Loading its pictures is most of the way from the login to home, so that is done while the login waits for its tap.</summary>
static class HomePreload
{
    public static IEnumerator Run()
    {
        if (Pictures.Output is null) yield break;
        var loading = GamePara.GetLoadingBGList().Select(LoadingWidget.Background).Append(Screen(nameof(LoadingWidget)));
        foreach (var template in loading.Concat(Home())) yield return Pictures.PreloadByFrames(template.Prototype);
    }

    /// <summary>Preloaded pages last for one more scene, and the loading scene lies between.</summary>
    public static void Keep()
    {
        if (Pictures.Output is null) return;
        foreach (var template in Home()) Pictures.Preload(template.Prototype);
    }

    static Template Screen(string name) => Assets.Load<Template>("ui", "zwidget", name);

    /// <summary>The screen, and the hero that the server list names.</summary>
    static IEnumerable<Template> Home()
    {
        yield return Screen(nameof(MainWidget));
        var played = MainServer.instance?.serverList.Select(static server => server.GetVal("roleid", 0)).FirstOrDefault(static hero => hero > 0);
        if (!GamePara.GetHeroConfig().Exists(hero => hero.GetVal("id", 0) == played)) yield break;
        var skin = GamePara.GetRoleDefultSkinId(played!.Value).ToString();
        if (Assets.Load<Template>("uiheroskeleton", "uiheroskeleton", skin, canNull: true) is { } figure) yield return figure;
    }
}
