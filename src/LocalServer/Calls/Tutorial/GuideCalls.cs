namespace Keepfall.LocalServer;

static class GuideCalls
{
    /// <summary>A guide has been finished or skipped.</summary>
    [Call]
    static void SetGuide(Player player, int guide) => player.Get<Guides>().Record(guide);

    /// <summary>A step of a guide has been reached.</summary>
    [Call]
    static void SetDbcGuide(Player player, int step) => player.Get<Guides>().Reach(step);
}
