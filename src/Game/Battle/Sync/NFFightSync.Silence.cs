using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Lets a hit count once although both clients decided it: a silent client goes on with its units, while the other one decides for them too. Of two
/// such hits, each client drops the one that comes second.
/// </summary>
public sealed partial class NFFightSync
{
    /// <summary>Hits that this client decided, and the other may have decided too.</summary>
    readonly List<Hit> decidedHere = [];

    /// <summary>Hits of units that the other client made for this one: it dealt them before the unit came here, which will try to deal them again.</summary>
    readonly List<((byte ClientId, int Id) From, NFUnitInfo Target)> dealtAhead = [];

    /// <summary>Fight time at which the other client's last silence ended.</summary>
    float heardAgain;

    /// <summary>Called for each hit that this client decides. False when it has been dealt already.</summary>
    bool IsNewHit(NFHarmEvent harm, NFUnitInfo target)
    {
        var from = NFUnitInfoTools.GetBase(harm.from);
        if (dealtAhead.Remove((from, target))) return false;
        if (from.ClientId != NFFight.current?.clientId) decidedHere.Add(new(from.ClientId, target, harm.valueBase));
        return true;
    }

    /// <summary>Called for each hit that arrives. True when this client has decided the same one.</summary>
    bool WasDecidedHere(Hashtable ht, NFHarmEvent harm, NFUnitInfo target)
    {
        var own = NFFight.current!.clientId;
        if (OnlyLooksOn || ht.GetVal<byte>(K_Client_Send) == own) return false;
        if (((object?[])ht[K_Data]!)[NFHarmEvent.FromIndex] is not (object?[] and [byte owner, int id])) return false;
        var made = TimeOf(ht);
        if (owner != own) return made <= heardAgain && decidedHere.Remove(new(owner, target, harm.valueBase));
        var wasHere = harm.from?.createTime <= made;
        if (!wasHere) dealtAhead.Add(((owner, id), target));
        return decidedHere.Remove(new(owner, target, harm.valueBase));
    }

    /// <summary>Called when this client is back: the other one may have decided for it since the last event that the server has from here.</summary>
    void NoteUnconfirmedHits()
    {
        var own = NFFight.current!.clientId;
        decidedHere.RemoveAll(hit => hit.Owner == own);
        foreach (var ht in unconfirmed)
        {
            if (ht[K_EventType] is not EVENT_TYPE_HARM) continue;
            var harm = NFSerialized.UnSerialize<NFHarmEvent>(ht[K_Data]);
            if (harm.target is { } target && harm.from?.clientId == own) decidedHere.Add(new(own, target, harm.valueBase));
        }
    }

    /// <summary>What two decisions on the same hit have in common. The clients may have made different units for it.</summary>
    /// <param name="Owner">The client that the attacker belongs to.</param>
    readonly record struct Hit(byte Owner, NFUnitInfo Target, float Amount);
}
