using System.Collections;

namespace Keepfall.Game;

/// <summary>What the features' claims and purchases are made of.</summary>
public sealed partial class ZUserData
{
    /// <summary>The "status" of a task or prize: its goal is open, it can be claimed, it was taken.</summary>
    const int UnderWay = 0, Claimable = 1, Taken = 2;

    /// <summary>Takes a prize and presents it, flying from <paramref name="from"/>; <paramref name="then"/> runs as the presentation begins.</summary>
    static QelRequest Claim(string call, object?[] args, UiRect? from, Action? then, bool mask = true) =>
        Send(call, args, then, answer => ShowAward(answer, from), mask);

    /// <summary>A masked call whose answer isn't cached but handed to the caller.</summary>
    static QelRequest Ask<T>(string call, object?[] args, Func<object?, T> read, Action<T>? callback, bool mask = true)
    {
        T value = default!;
        return Send(call, args, () => callback?.Invoke(value), answer => value = read(answer), mask);
    }

    /// <summary>Starts each step when the one before it has succeeded; a step that returns null is skipped. Completes with the first failure's code.</summary>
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

    /// <summary>Lets the tutorial go on after a prize that it waited for.</summary>
    static void ResumeGuide()
    {
        if (Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(-1);
    }

    static int StatusFor(bool taken, bool reached) => taken ? Taken : reached ? Claimable : UnderWay;

    static bool IsClaimable(Hashtable task) => task.GetVal("status", 0) == Claimable;

    /// <summary>Makes those prizes claimable whose goal, under <paramref name="goalKey"/>, is reached.</summary>
    static void MarkReached(IEnumerable<Hashtable> prizes, string goalKey, int reached)
    {
        foreach (var prize in prizes)
            if (prize.GetVal("status", 0) == UnderWay && prize.GetVal(goalKey, 0) <= reached) prize["status"] = Claimable;
    }

    /// <summary>Copies columns of a configuration row into a server record, each under the first name of its pair.</summary>
    static void CopyColumns(Hashtable record, Hashtable row, params ReadOnlySpan<(string Key, string Column)> columns)
    {
        foreach (var (key, column) in columns) record[key] = row[column];
    }
}
