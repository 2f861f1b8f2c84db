using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The player's guild, with its members, chat and war.</summary>
public sealed partial class ZUserData
{
    /// <summary>A member's "position".</summary>
    const int Leader = 0, Deputy = 1, Member = 2;

    /// <summary>Empty if the player has no guild.</summary>
    Hashtable _unionFormation = [];

    Hashtable _unionWarInfo = [];
    Dictionary<int, Hashtable> _unionMembers = [];
    bool _isInitUnionWar;

    /// <summary>The player has seen the guild screen.</summary>
    public bool isShowUnion;

    public bool isUnionInit { get; private set; }

    /// <summary>The guild's chat, the oldest message first.</summary>
    public List<Hashtable> messageData { get; private set; } = [];

    /// <summary>-1 until <see cref="ShowGuildPrize"/> has loaded it.</summary>
    public int canGetUnionLevelAward { get; set; } = -1;

    public int unionId => _unionFormation.GetVal("id", 0);

    /// <summary>The player's own member record.</summary>
    public Hashtable? userUnionData => _unionMembers.GetValueOrDefault(userId);

    public bool unionFull =>
        GamePara.UNION_CONFIG.GetValueOrDefault(_unionFormation.GetVal("level", 0)) is { } level && _unionMembers.Count >= level.GetVal("maxmember", 0);

    public bool GetIsJoinUnion() => _unionFormation.Count > 0;

    public Hashtable? GetUnionFormation(bool canNull = false) => Gated(_unionFormation, isUnionInit, canNull);

    public Hashtable? GetUnionWarInfo(bool canNull = false) => Gated(_unionWarInfo, _isInitUnionWar, canNull);

    /// <summary>By user id.</summary>
    public Dictionary<int, Hashtable> GetUnionMembers() => _unionMembers;

    public QelRequest FlushUnionFormation(Action? action = null, bool mask = true) =>
        Load("GetUnionFormation", data => SetUnionFormation(RecordOrNone(data)), action, mask);

    public QelRequest FlushUnionWarInfo(Action? action = null, bool mask = true) =>
        Load("EnterClanWar", data => _SetUnionWarInfo(RecordOrNone(data)), action, mask);

    /// <summary>Loads the guild with its war, achievements and applications.</summary>
    /// <param name="action">Doesn't run for a player without a guild, although the request succeeds.</param>
    public QelRequest FlushAllUnionFormation(Action? action = null, bool mask = true)
    {
        return InTurn(nameof(FlushAllUnionFormation), null, () => FlushUnionFormation(mask: mask), Details);

        QelRequest? Details()
        {
            if (GetIsJoinUnion()) return FlushUnionDetails(action, mask);
            UserNotHaveUnion();
            return null;
        }
    }

    /// <summary>Loads the guild's chat. Returns null for a player without a guild.</summary>
    public QelRequest? GetChatMes() => GetIsJoinUnion() ? Load("GetChatMes", data => messageData = Sorted(Rows(data), "created_at")) : null;

    public QelRequest ShowGuildPrize() => Load("ShowGuildPrize", data => canGetUnionLevelAward = Convert.ToInt32(data));

    /// <summary>Loads any guild, without caching it.</summary>
    public QelRequest GetCurrentUnionData(int unionId, Action<Hashtable>? action) => Ask("GetCurrentUnionData", [unionId], Record, action);

    public QelRequest ApplyJoinUnion(int unionId, Action? action = null) => Send("ApplyJoinUnion", [unionId], action, mask: true);

    /// <summary>Creates a guild. It is stored last, so that screens can rely on its details.</summary>
    /// <param name="dan">The tier that applicants need.</param>
    public QelRequest CreateUnion(string unionName, int unionIcon, int dan, int applyType, string uniongDesr, Action? action = null) =>
        Ask("CreateUnion", [unionName, unionIcon, dan, applyType, uniongDesr], Record, created =>
            // The guild exists and is paid for, even if a reload fails.
            WhenDone(InTurn(nameof(CreateUnion), null, () => FlushUnionDetails(null, mask: true), () => FlushUserInfo()), _ =>
            {
                SetUnionFormation(created);
                action?.Invoke();
            }));

    public void SetUnionFormation(Hashtable? data)
    {
        _unionMembers = ById(data?["members"], "id");
        _unionFormation = data ?? [];
        isUnionInit = true;
        if (!GetIsJoinUnion()) messageData.Clear();
        CountDeputies();
        foreach (var module in (ReadOnlySpan<RedPointModuleType>)[未加入公国红点, 公国成员加入红点, 公国战红点]) CheckDot(module);
    }

    public void UserNotHaveUnion()
    {
        isShowUnion = false;
        SetUnionFormation(null);
        _SetUnionWarInfo(null);
        _SetUnionAchieveData(null);
        _SetUnionAllApplyData(null);
    }

    /// <summary>Changes the position of a member. A new leader turns the old one into a normal member.</summary>
    public void SetUnionMemberPosition(Hashtable data)
    {
        if (!_unionMembers.TryGetValue(data.GetVal("memberid", 0), out var member)) return;
        var position = PositionOf(data);
        if (position == Leader) _unionMembers.Values.FirstOrDefault(static other => PositionOf(other) == Leader)?["position"] = Member;
        member["position"] = position;
        CountDeputies();
        NewUnionWidget.Flush(ShowUnionPanel.NewUnionMemberPanel);
        // Ordinary members are told of no applications.
        if (member == userUnionData && position < Member) GetUnionAllApply(mask: false);
        else CheckDot(公国成员加入红点);
    }

    public bool GetJoinUnionRedPoint() => !GetIsJoinUnion() && !isShowUnion;

    /// <summary>
    /// Whether the last war's chest waits; or the war is on and the player has fights left, but hasn't opened it since the login. Players who joined
    /// today can't take part.
    /// </summary>
    public bool GetUnoinWarRedPoint() => GetIsJoinUnion() && (HasWarChest || HasWarFights);

    bool HasWarChest => _unionWarInfo.GetVal("isWin", ClanWarWidget.Undecided) != ClanWarWidget.Undecided && _unionWarInfo.GetVal("isPrized", 1) == 0;

    bool HasWarFights => _unionWarInfo.GetVal("count", 0) > 0
        && !JExtensioon.CurrentTimeContrastTimeIsOneDay(userUnionData.GetVal("created_at", 0L))
        && JRedPointTools.GetRedPointModuleSpecial(公国战红点) && GamePara.UnionWarIsStart();

    static int PositionOf(Hashtable? member) => member.GetVal("position", Member);

    QelRequest FlushUnionDetails(Action? then, bool mask) =>
        InTurn(nameof(FlushUnionDetails), then, () => FlushUnionWarInfo(mask: mask), () => GetUnionAchieve(mask: mask), () => GetUnionAllApply(mask: mask));

    void _SetUnionWarInfo(Hashtable? data)
    {
        _unionWarInfo = data ?? [];
        _isInitUnionWar = true;
        CheckDot(公国战红点);
    }

    void CountDeputies() => GamePara.union2rdNumber = _unionMembers.Values.Count(static member => PositionOf(member) == Deputy);
}
