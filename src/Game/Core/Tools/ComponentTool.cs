using System.Collections;

namespace Keepfall.Game;

/// <summary>Extensions to start and stop fight-clock routines, and a few scene-object helpers.</summary>
public static class ComponentTool
{
    static QelFixedUpdateManager Clock => QelFixedUpdateManager.current
        ?? throw new InvalidOperationException("There is no fight clock to run routines on.");

    /// <summary>Runs the body to its first yield now, then on the fight clock; null when it ended at once.</summary>
    public static QelRoutine? StartQelTask(this Component self, IEnumerator enumerator) => Clock.StartTask2(enumerator, self);

    public static QelRoutine? StartQelTask(this Component self, IEnumerator enumerator, string? name) => Clock.StartTask(enumerator, self, name, null);

    public static QelRoutine? StartQelTask(this Component self, Func<IEnumerator> enumeratorFunc, string? name) =>
        Clock.StartTask(enumeratorFunc(), self, name, enumeratorFunc);

    public static void StopQelTask(this Component self, QelRoutine? coro) => Clock.StopTask(coro);

    /// <summary>Stops the routine in <paramref name="coro"/> and stores a new one there, or null without a body.</summary>
    public static void RestartQelTask(this Component self, ref QelRoutine? coro, IEnumerator? body)
    {
        coro?.Stop();
        coro = body is null ? null : self.StartQelTask(body);
    }

    public static void SetActiveWithCheck(this SceneObject go, bool active)
    {
        if (go.Active != active) go.Active = active;
    }

    /// <summary>Hides or shows all visuals on the object and below; particles are stopped or restarted.</summary>
    public static void HiddenSelf(this Component self, bool hidden)
    {
        foreach (var visual in self.Object.FindAllBelow<Visual>())
        {
            visual.Enabled = !hidden;
            if (visual is not Particles particles) continue;
            if (hidden) particles.Stop();
            else particles.Play();
        }
    }

    public static string GetObjName(SceneObject? obj) => obj.Live()?.Name ?? "空";
}
