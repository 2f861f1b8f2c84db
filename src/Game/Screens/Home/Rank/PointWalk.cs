using System.Collections;

namespace Keepfall.Game;

/// <summary>The hero's walk along a road of points.</summary>
static class PointWalk
{
    /// <summary>Takes one to three seconds, by the way.</summary>
    public static IEnumerator Walk(this HeroDisplayItem walker, int from, int to, Action<float> standAt)
    {
        var seconds = from < to ? Math.Clamp((to - from) / 30f, 1, 3) : 0;
        if (seconds > 0) walker.Loop("Forward");
        for (var passed = 0f; passed < seconds; passed += Time.Delta)
        {
            standAt(float.Lerp(from, to, passed / seconds));
            yield return null;
        }
        standAt(to);
        walker.Loop();
    }
}
