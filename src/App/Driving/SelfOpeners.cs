using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Driving;

/// <summary>Stands in for everything that opens by itself: one empty dialog for each kind, which takes its turn whenever there is a free moment.</summary>
sealed class SelfOpeners(GameHost game)
{
    /// <summary>Seconds for which an empty dialog stays, and after which no other one comes any more.</summary>
    const double Shown = .2, Calm = 1.5;

    readonly HashSet<ByItself> waiting = [];
    readonly List<ByItself> opened = [];
    SceneObject? dialog;

    /// <summary>Lets one of each kind wait that doesn't yet. Fails unless just these open now, one after the other.</summary>
    public async Task Expect(string[] kinds)
    {
        opened.Clear();
        foreach (var kind in Enum.GetValues<ByItself>())
            if (waiting.Add(kind)) ZUITool.instance!.StartRoutine(Open(kind));
        var seen = -1;
        while (seen != opened.Count)
        {
            seen = opened.Count;
            await game.Within(Calm, () => seen != opened.Count);
        }
        var came = opened.Order().Select(static kind => $"{kind}").ToArray();
        if (!came.SequenceEqual(kinds)) throw new StepFailedException($"these opened: {string.Join(' ', came)}");
    }

    System.Collections.IEnumerator Open(ByItself kind)
    {
        yield return new FreeMoment(kind);
        if (dialog.Live() is { } covered) Log.Error($"{kind} lies over {covered.Name}");
        waiting.Remove(kind);
        opened.Add(kind);
        dialog = new($"{kind}", ZUITool.instance!.SCanvas.Object) { Tag = FreeMoment.Show };
        yield return new WaitRealSeconds((float)Shown);
        dialog.Live()?.Destroy();
    }
}
