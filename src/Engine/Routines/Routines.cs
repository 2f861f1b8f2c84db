/*
 * Start runs a routine up to its first wait and keeps it only if it is still running; RunFrame and
 * RunEndOfFrame then resume it.
 */
namespace Keepfall.Engine;

/// <summary>Resumes the routines of all components, in the order they were started.</summary>
static class Routines
{
    static readonly List<Routine> Live = [];

    public static void Start(Routine routine)
    {
        routine.Resume();
        if (routine.Running) Live.Add(routine);
    }

    public static void RunFrame()
    {
        // Routines started during the loop land behind this count and have already run once.
        var end = Live.Count;
        for (var i = 0; i < end; i++)
            if (!Live[i].AtEndOfFrame) Live[i].Poll();
        Live.RemoveAll(static r => !r.Running);
    }

    public static void RunEndOfFrame()
    {
        var end = Live.Count;
        for (var i = 0; i < end; i++)
            if (Live[i].AtEndOfFrame) Live[i].Resume();
    }

    public static void Reset() => Live.Clear();
}
