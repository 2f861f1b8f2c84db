using System.Collections;

namespace Keepfall.Game;

/// <summary>The events that carry the casts of heroes and the end of their entrance shows.</summary>
public sealed partial class NFFightSync
{
    const byte EVENT_TYPE_CASTSKILL = 5, EVENT_TYPE_SKILLDATA = 7, EVENT_TYPE_STARTSHOWOVER = 13;

    /// <summary>Marks an end of show that answers the other client's and isn't answered in turn.</summary>
    const byte K_IsAnswer = 4;

    public void AddCastSkillSync(NFCastSkillEvent e) => SendData(new() { [K_EventType] = EVENT_TYPE_CASTSKILL, [K_Data] = NFSerialized.Serialize(e) });

    public void AddSkillData(int roleId, int skillId) => SendData(new() { [K_EventType] = EVENT_TYPE_SKILLDATA, [K_Data] = new object[] { roleId, skillId } });

    public void SendStartShowOver(int roleid) => SendData(ShowOverEvent(roleid));

    public void SendStartShowOver2(int roleid)
    {
        var answer = ShowOverEvent(roleid);
        answer[K_IsAnswer] = 1;
        SendData(answer);
    }

    /// <summary>The hero whose entrance show an event ends; null for any other event.</summary>
    public static int? ShowOverRole(Hashtable ht) => ht.GetVal<byte>(K_EventType) == EVENT_TYPE_STARTSHOWOVER ? ht.GetVal<int>(K_Data) : null;

    static Hashtable ShowOverEvent(int roleid) =>
        new() { [K_EventType] = EVENT_TYPE_STARTSHOWOVER, [K_ClientId] = NFFight.current?.clientId, [K_Data] = roleid };

    static bool Cast(Hashtable ht)
    {
        var cast = NFSerialized.UnSerialize<NFCastSkillEvent>(ht[K_Data]);
        (cast.sourceUnit?.unit.Live() as NFRole)?.PlayAnimSync(cast, noSync: true);
        return cast.sourceUnit is not null;
    }

    static bool EndShow(Hashtable ht)
    {
        var fight = NFFight.current!;
        fight.StartShowOver(ht.GetVal<int>(K_Data));
        if (ht.GetVal<byte>(K_ClientId) != fight.clientId && fight.showFinish && !ht.ContainsKey(K_IsAnswer) && NFController.current?.role is { } hero)
            current?.SendStartShowOver2(hero.id);
        return true;
    }
}
