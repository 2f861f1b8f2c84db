using System.Collections;

namespace Keepfall.Game;

/// <summary>Helpers for claims and purchases.</summary>
public sealed partial class ZUserData
{
    /// <summary>Values of "status" of a task or prize.</summary>
    const int UnderWay = 0, Claimable = 1, Taken = 2;

    /// <summary>Claims a prize and shows it.</summary>
    /// <param name="from">Where the prize flies from.</param>
    /// <param name="then">Runs when the prize begins to show.</param>
    static QelRequest Claim(string call, object?[] args, UiRect? from, Action? then, bool mask = true) =>
        Send(call, args, then, answer => ShowAward(answer, from), mask);

    /// <summary>Calls the server and passes the answer to the callback instead of caching it.</summary>
    static QelRequest Ask<T>(string call, object?[] args, Func<object?, T> read, Action<T>? callback, bool mask = true)
    {
        T value = default!;
        return Send(call, args, () => callback?.Invoke(value), answer => value = read(answer), mask);
    }

    /// <summary>Runs the steps one after another until one fails, whose code the request gets. A step that returns null is skipped.</summary>
    static QelRequest InTurn(string name, Action? then, params Func<QelRequest?>[] steps)
    {
        var request = new QelRequest(name);
        Continue(0, code: 0);
        return request;

        void Continue(int next, int code)
        {
            if (code == 0 && next < steps.Length)
            {
                WhenDone(steps[next]() ?? Completed(name), outcome => Continue(next + 1, outcome));
                return;
            }
            request.Complate(code, null);
            if (code == 0) then?.Invoke();
        }
    }

    static void ShowAward(object? answer, UiRect? from = null, Prize? cost = null, Action? whenShown = null) =>
        ZUITool.instance?.OpenShowAwardWidget(RecordOrNone(answer), from.Live(), cost, whenShown);

    static void ShowAwards(List<Hashtable> tables, UiRect? from = null, Action? whenShown = null) =>
        ZUITool.instance?.OpenShowAwardWidget(tables, from.Live(), whenShown);

    /// <summary>Continues a tutorial that waited for a prize.</summary>
    static void ResumeGuide()
    {
        if (Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(-1);
    }

    static int StatusFor(bool taken, bool reached) => taken ? Taken : reached ? Claimable : UnderWay;

    static bool IsClaimable(Hashtable task) => task.GetVal("status", 0) == Claimable;

    /// <summary>Makes prizes claimable whose goal is reached.</summary>
    /// <param name="goalKey">The column with the goal.</param>
    static void MarkReached(IEnumerable<Hashtable> prizes, string goalKey, int reached)
    {
        foreach (var prize in prizes)
            if (prize.GetVal("status", 0) == UnderWay && prize.GetVal(goalKey, 0) <= reached) prize["status"] = Claimable;
    }

    /// <summary>Copies columns of a row into a record, under new names.</summary>
    static void CopyColumns(Hashtable record, Hashtable row, params ReadOnlySpan<(string Key, string Column)> columns)
    {
        foreach (var (key, column) in columns) record[key] = row[column];
    }
}
