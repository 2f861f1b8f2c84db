using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Prepares the home screen while the login screen waits for the player's tap. Done after the tap, it would take most of the loading time.
/// </summary>
static class HomePreload
{
    public static IEnumerator Run()
    {
        if (Pictures.Output is null) yield break;
        var loading = GamePara.GetLoadingBGList().Select(LoadingWidget.Background).Append(Screen(nameof(LoadingWidget)));
        foreach (var template in loading.Concat(Home()))
        {
            yield return Pictures.PreloadByFrames(template.Prototype);
            template.Preload();
        }
        // Otherwise the runtime collects what the start has left on the way home, which takes 0.1 s.
        GC.Collect();
    }

    /// <summary>Called in the loading scene, which lies between login and home: preloaded atlas pages are only kept until the end of the next scene.</summary>
    public static void Keep()
    {
        if (Pictures.Output is null) return;
        foreach (var template in Home()) Pictures.Preload(template.Prototype);
    }

    static Template Screen(string name) => Assets.Load<Template>("ui", "zwidget", name);

    /// <summary>The home screen, and the hero that the player last played according to the server list.</summary>
    static IEnumerable<Template> Home()
    {
        yield return Screen(nameof(MainWidget));
        var played = MainServer.instance?.serverList.Select(static server => server.GetVal("roleid", 0)).FirstOrDefault(static hero => hero > 0);
        if (!GamePara.GetHeroConfig().Exists(hero => hero.GetVal("id", 0) == played)) yield break;
        var skin = GamePara.GetRoleDefultSkinId(played!.Value).ToString();
        if (Assets.Load<Template>("uiheroskeleton", "uiheroskeleton", skin, canNull: true) is { } figure) yield return figure;
    }
}
