/*
 * Turns what heroes do in a fight into event tables for SendData, and applies such events when
 * they arrive. A sending method and its handler share nothing but the payload, so the order and
 * types of the packed values must match what the handler unpacks. Each handler returns true even
 * when it ignores the event, which tells the waiting queue that the event is finished; only a cast
 * is held back beforehand, until its unit exists. An exception in a handler is logged and also
 * finishes the event.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The events that carry the casts, fissions and emotes of heroes and the end of their entrance shows.</summary>
public sealed partial class NFFightSync
{
    /// <summary>
    /// These numbers travel in the events, so clients and recordings must agree on them.
    /// </summary>
    const byte EVENT_TYPE_CASTSKILL = 5, EVENT_TYPE_SKILLDATA = 7, EVENT_TYPE_FISSION = 8, EVENT_TYPE_STARTSHOWOVER = 13, EVENT_TYPE_EXPRESSION = 14;

    /// <summary>Marks an end-of-show event as a reply, which gets no reply itself.</summary>
    static readonly object K_IsAnswer = (byte)4;

    /// <summary>
    /// UnitOf takes the first value of this payload as the unit to wait for.
    /// </summary>
    public void AddCastSkillSync(NFCastSkillEvent e) => SendData(new() { [K_EventType] = EVENT_TYPE_CASTSKILL, [K_Data] = NFSerialized.Serialize(e) });

    public void AddSkillData(int roleId, int skillId) => SendData(new() { [K_EventType] = EVENT_TYPE_SKILLDATA, [K_Data] = new object[] { roleId, skillId } });

    public void AddFissionSkill(int roleId, int skillId, int fissionToSkillID) =>
        SendData(new() { [K_EventType] = EVENT_TYPE_FISSION, [K_Data] = new object[] { roleId, skillId, fissionToSkillID } });

    public void SendExpression(int expressionID, NFUnitInfo info) => SendData(new()
    {
        [K_EventType] = EVENT_TYPE_EXPRESSION,
        [K_ClientId] = NFFight.current?.clientId,
        [K_Data] = new Hashtable { ["role"] = NFSerialized.Serialize(info), ["eid"] = expressionID },
    });

    public void SendStartShowOver(int roleid) => SendData(ShowOverEvent(roleid));

    /// <summary>
    /// Answers another client's end-of-show event with this client's own hero.
    /// </summary>
    public void SendStartShowOver2(int roleid)
    {
        var answer = ShowOverEvent(roleid);
        // EndShow tests only whether the key is present, not its value.
        answer[K_IsAnswer] = (byte)1;
        SendData(answer);
    }

    /// <summary>The hero whose entrance show an event ends; null for any other event.</summary>
    public static int? ShowOverRole(Hashtable ht) => ht.GetVal<byte>(K_EventType) == EVENT_TYPE_STARTSHOWOVER ? ht.GetVal<int>(K_Data) : null;

    static Hashtable ShowOverEvent(int roleid) =>
        new() { [K_EventType] = EVENT_TYPE_STARTSHOWOVER, [K_ClientId] = NFFight.current?.clientId, [K_Data] = roleid };

    static bool Cast(Hashtable ht)
    {
        // A record without a live hero plays nothing, and the cast is still used up.
        var cast = NFSerialized.UnSerialize<NFCastSkillEvent>(ht[K_Data]);
        (Needed(cast.sourceUnit).unit.Live() as NFRole)?.PlayAnimSync(cast, noSync: true);
        return true;
    }

    /// <summary>Pays for a skill where this client didn't see it cast: watching, replaying or catching up.</summary>
    static bool SkillUse(Hashtable ht)
    {
        if (!OnlyLooksOn) return true;
        // An event of this type names no unit to wait for, so one whose hero is missing is
        // dropped, not kept.
        if (ht[K_Data] is not (IList and [int id, int skillId]) || NFFight.current!.allRoles.Find(role => role.id == id) is not { } hero) return true;
        if (hero.GetSkillInfo(skillId, 0) is not { } skill) return true;
        // With a cost of 3, an ordinary skill adds 3 times AngerRate. An anger skill empties the
        // anger only if it has reached needAnger, but its energy is deducted either way.
        if (skill.category != NFRole.AngerCategory) hero.anger += GamePara.AngerRate * skill.cost;
        else if (hero.anger >= GamePara.needAnger) hero.anger = 0;
        hero.energy -= skill.cost;
        // Holds the end of the cooldown as a fight time: applied at 20 with a cd of 8, it becomes
        // 28.
        skill.nowCdTime = QelFixedUpdateManager.time + skill.cd;
        return true;
    }

    static bool Fission(Hashtable ht)
    {
        var fight = NFFight.current!;
        if (ht[K_Data] is not (IList and [int id, int from, int to])) return true;
        // The sender has changed its skill already.
        var isApplied = ht.GetVal<byte>(K_Client_Send) == fight.clientId && !OnlyLooksOn;
        if (!isApplied && fight.allRoles.Find(role => role.id == id) is { } hero && hero.GetSkillInfo(from, 0) is { } skill)
            NFController.ApplyFission(hero, skill, to);
        // Runs on the sender too, and even if the hero wasn't found. The key is the old skill's id
        // as text.
        if (fight.skillRefDic.TryGetValue($"{from}", out var assets)) ReleaseIdle(assets);
        return true;
    }

    /// <summary>Frees the pooled objects of a skill that has left its button.</summary>
    static void ReleaseIdle(Dictionary<NFAssetType, List<string>> assets)
    {
        foreach (var (kind, names) in assets)
        {
            foreach (var name in names)
            {
                // Assets of other kinds are skipped.
                switch (kind)
                {
                    case NFAssetType.Arrows: NFArrowManager.current?.DisposeItem(name); break;
                    case NFAssetType.Buffs: NFBuffManager.current?.DisposeItem(name); break;
                    case NFAssetType.Rangeitems: NFRangeItemManager.current?.DisposeItem(name); break;
                    case NFAssetType.Servants: NFServantManager.current?.DisposeItem(name); break;
                    case NFAssetType.Effects: EffectManager.current?.DisposeItem(name); break;
                }
            }
        }
    }

    static bool Emote(Hashtable ht)
    {
        if (ht[K_Data] is Hashtable data)
            NFController.ShowExpressionSync(NFSerialized.UnSerialize<NFUnitInfo>(data["role"]), data.GetVal("eid", 0), sync: true);
        return true;
    }

    static bool EndShow(Hashtable ht)
    {
        var fight = NFFight.current!;
        fight.StartShowOver(ht.GetVal<int>(K_Data));
        // Replies only once the show is finished here, read after the call above, which may change
        // it. Without the reply mark, two finished clients would answer each other endlessly.
        if (ht.GetVal<byte>(K_ClientId) != fight.clientId && fight.showFinish && !ht.ContainsKey(K_IsAnswer) && NFController.current?.role is { } hero)
            current?.SendStartShowOver2(hero.id);
        return true;
    }
}
