using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Lets both clients end on the same events. When the verdict comes, hits are still on their way in both directions. Each client first stops
/// attacking and walking, and says so. Once it has all the other's hits, it sends what came of them and its last event. The fight ends when both have.
/// </summary>
public sealed partial class NFFightSync
{
    /// <summary>In a verdict: both players are still in the room, so their last events are worth waiting for.</summary>
    public const string BothPresentKey = "both_present";

    /// <summary>In a verdict: the player has lost while he had no connection.</summary>
    public const string WasAwayKey = "was_away";

    /// <summary>Seconds that a verdict waits at most: enough to get over a lost connection.</summary>
    public const float LongestEnding = 20;

    const byte EVENT_TYPE_CEASE = 16, EVENT_TYPE_LAST = 17;

    /// <summary>Seconds without an event after which the other client isn't waited for.</summary>
    const float LongestSilence = 15;

    /// <summary>Steps without a new event after which the last hits count as settled.</summary>
    const int QuietSteps = 3;

    /// <summary>Seconds of fight time that a hero who jumps or was pushed has to land, so that he stands at the same place everywhere.</summary>
    const float LongestFall = 3;

    readonly Dictionary<NFRole, Vector2> settled = [];
    Hashtable? verdict;
    float verdictTime;

    /// <summary>Fight time of the verdict. A death slows it down.</summary>
    float ceasedAt;
    bool otherCeased, otherSentLast, sentLast;
    int quietSteps;

    /// <summary>The verdict has come, and the fight only waits for the last events.</summary>
    public bool IsEnding => verdict is not null;

    /// <summary>Whether a value is the final event that a client sends.</summary>
    public static bool IsLast(object? value) => value is Hashtable ht && ht[K_EventType] is EVENT_TYPE_LAST;

    /// <summary>Ends the fight with the server's verdict, as soon as both clients have the same events.</summary>
    public void End(Hashtable result)
    {
        var fight = NFFight.current!;
        var hasPartner = !IsAlone && result.GetVal(BothPresentKey, false) && ZUserData.instance is { isWatch: false, isReplay: false };
        if (!hasPartner || result.GetVal(NFFight.RoomIdKey, 0) != fight.roomId)
        {
            fight.MyStop(result);
        }
        else if (verdict is null)
        {
            foreach (var hero in fight.allRoles.FindAll(static hero => hero.IsMyClient()))
            {
                hero.Move(0);
                hero.trans?.SetTargetSpeed(0, 0);
            }
            // Later only the heroes' motions are told, but what carries one has halted with him.
            TransSync();
            verdict = result;
            verdictTime = Time.UnscaledNow;
            ceasedAt = QelFixedUpdateManager.time;
            StartRoutine(CeaseTask());
        }
    }

    IEnumerator CeaseTask()
    {
        while (OnlyLooksOn) yield return null;
        SendData(new() { [K_EventType] = EVENT_TYPE_CEASE });
    }

    /// <summary>After the verdict only the consequences of earlier hits are sent, and where the heroes come to a halt.</summary>
    bool MaySend(Hashtable ht) => verdict is null
        || !sentLast
            && ht[K_EventType] is EVENT_TYPE_TRANSFORM or EVENT_TYPE_HEALTH or EVENT_TYPE_DESTROY or EVENT_TYPE_DESTROY2 or EVENT_TYPE_CEASE or EVENT_TYPE_LAST;

    /// <summary>Runs after each step, before its batch is sent.</summary>
    void StepToEnd()
    {
        if (verdict is null || OnlyLooksOn || NFFight.current is not { fightEnd: false } fight) return;
        quietSteps++;
        if (QelFixedUpdateManager.time - ceasedAt < LongestFall
            && fight.allRoles.Exists(static hero => hero.IsMyClient() && hero is { Active: true, trans.speed.Y: not 0 })) quietSteps = 0;
        if (!sentLast && otherCeased && quietSteps > QuietSteps)
        {
            foreach (var hero in fight.allRoles)
            {
                Report(hero, always: true);
                if (hero is { Active: true, trans: { } motion }) Report(motion, always: true);
            }
            SendData(new() { [K_EventType] = EVENT_TYPE_LAST, [K_Data] = IsRaid(fight) ? NFActionMount_00048Control.TellResults(fight) : null });
            sentLast = true;
            Settle(fight, fight.clientId);
        }
        var bothDone = sentLast && otherSentLast && quietSteps > QuietSteps && !isRejoining;
        var otherIsGone = !isRejoining && QelFixedUpdateManager.time - lastRecOtherData > LongestSilence;
        if (!bothDone && !otherIsGone && Time.UnscaledNow - verdictTime <= LongestEnding) return;
        if (!bothDone) Log.Warning($"The fight ends without the other client's last event, {Time.UnscaledNow - verdictTime:0.0} s after the verdict.");
        fight.MyStop(verdict);
    }

    static bool IsRaid(NFFight fight) => fight.fightType == GamePara.FIGHT_TYPE_DoubleCooperation_PVE;

    /// <summary>Called at a client's last event. Its heroes stay where it has told, even if something still moves them here.</summary>
    void Settle(NFFight fight, byte client)
    {
        foreach (var hero in fight.allRoles)
            if (hero.clientId == client && hero is { Active: true, trans.ToldPlace: { } place }) settled[hero] = place;
    }

    /// <summary>Runs after each step.</summary>
    void KeepSettled()
    {
        foreach (var (hero, place) in settled)
            if (hero is { Active: true, death: false }) hero.Transform.Position = place.WithZ(hero.Transform.Position.Z);
    }

    bool NoteEnd(Hashtable ht)
    {
        var (fight, sender) = (NFFight.current!, ht.GetVal<byte>(K_Client_Send));
        if (IsLast(ht) && !IsOwn(ht))
        {
            Settle(fight, sender);
            if (IsRaid(fight)) NFActionMount_00048Control.AdoptResults(fight, sender, ht[K_Data]);
        }
        if (sender == fight.clientId) return true;
        otherCeased = true;
        otherSentLast |= IsLast(ht);
        quietSteps = 0;
        return true;
    }
}
