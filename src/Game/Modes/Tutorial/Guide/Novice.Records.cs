using System.Collections;

namespace Keepfall.Game;

/// <summary>Which guides are finished, and which is due.</summary>
public sealed partial class Novice
{
    /// <summary>Best points from which a player needs no guide.</summary>
    const int Experienced = 1000;

    /// <summary>What experienced players have recorded at once.</summary>
    static readonly int[] basics = [OPENING, FirstBattle, ADVENTURE, heroLevelUp, newPveMapBox, SKILL_LV_UP];

    /// <summary>What starts the guides, by priority.</summary>
    public static IReadOnlyList<TriggerGuiderData> Triggers { get; private set; } = [];

    /// <summary>Read from the user record once.</summary>
    [OfPlayer] static List<int>? finished;

    /// <summary>Those of this session: a record that was on its way meanwhile doesn't have them yet.</summary>
    [OfPlayer] static HashSet<int> recorded = [];

    /// <summary>Takes the tutorial's own tables from the configuration.</summary>
    public static void SetTriggerGuiderData(Hashtable data)
    {
        Triggers = [.. (HashtableTool.ToList<Hashtable>(data["xin_yindao"]) ?? []).Select(static row => new TriggerGuiderData(row))
            .OrderBy(static row => row.priority).ThenBy(static row => row.id)];
        GuideLine.SetWords(HashtableTool.ToList<Hashtable>(data["novice_words"]) ?? []);
    }

    public static List<int> GetGuideIDList() => finished ??=
        [.. ZMethodTool.Split(ZUserData.instance?.userInfo.GetVal<string>("guide"), '|', 0d).Select(static id => (int)Math.Floor(id)).Union(recorded)];

    /// <summary>Whether the guide has nothing left to give: it is finished, or there is none.</summary>
    public static bool IsTaught(int guide) => GetGuideIDList().Contains(guide) || !Steps.ContainsKey(guide);

    /// <summary>Has the next question read the user record again.</summary>
    public static void ClearGuideIdList() => finished = null;

    /// <summary>Marks a guide as finished, here and on the server.</summary>
    public static void RecordGuiderID(int guiderID)
    {
        if (GetGuideIDList().Contains(guiderID)) return;
        finished!.Add(guiderID);
        recorded.Add(guiderID);
        ZUserData.instance?.userInfo?["guide"] = finished.Join('|');
        ZServer.instance?.CallWithoutDialog("SetGuide", null, guiderID);
        ZLog.Common["guide"] = finished;
    }

    /// <summary>The request's data is the guide that is due next, or -1.</summary>
    /// <param name="atLogin">Asks only for those that don't depend on what the player has done.</param>
    public static QelRequest GetGuiderID(bool atLogin)
    {
        var request = new QelRequest(nameof(GetGuiderID));
        if (current is { Running: true } novice) novice.StartRoutine(Search());
        else request.Complate(0, NO_GUIDE);
        return request;

        IEnumerator Search()
        {
            // Notices ask for guides before anybody has signed in.
            if (ZUserData.instance is not { userInfo: not null } player)
            {
                request.Complate(0, NO_GUIDE);
                yield break;
            }
            if (player.GetUserField(UserDataFieldType.最大威望) >= Experienced)
            {
                request.Complate(0, NO_GUIDE);
                Array.ForEach(basics, RecordGuiderID);
                yield break;
            }
            var open = ZUITool.instance?.SystemInFront ?? SystemType.空;
            foreach (var trigger in Triggers)
            {
                if (GetGuideIDList().Contains(trigger.id) || !Steps.TryGetValue(trigger.id, out var make)) continue;
                if (trigger.judgeSystemType.Length > 0 && !trigger.judgeSystemType.Contains(open)) continue;
                if (atLogin && trigger.type != TriggerGuiderType.Contain) continue;
                var guide = make();
                if (guide.InFight != NFFight.current is not null) continue;
                if (GuideTriggers.Load(trigger.type, player) is { } loading) yield return loading;
                if (!GuideTriggers.IsDue(trigger, player) || !guide.CanStart) continue;
                request.Complate(0, trigger.id);
                yield break;
            }
            request.Complate(0, NO_GUIDE);
        }
    }
}
