using System.Collections;

namespace Keepfall.Game;

/// <summary>Prizes for sharing the game and for inviting others.</summary>
public sealed partial class ZUserData
{
    Hashtable? _shareAwardData;

    public Hashtable? GetShareAwardData(bool canNull = false) => _shareAwardData;

    public QelRequest FlushShareAwardData(Action? action = null) =>
        Load("RefreshShareInvite", data => _shareAwardData = RecordOrNone(data), action, mask: true);

    /// <summary>The player's own invitation code.</summary>
    public QelRequest GetShareNumber(Action<string> then) => Ask("GetShareNumber", [], static data => Record(data).GetVal("number", ""), then, mask: false);

    /// <summary>Asks the server whose invitation code this is.</summary>
    public QelRequest VerifyShareNumber(string shareNumber, Action<Hashtable>? action) => Ask("VerifyShareNumber", [shareNumber], Record, action);

    /// <param name="id">The player who invited this one.</param>
    public QelRequest AffirmBeInvited(int id, Action? action = null) => Send("AffirmBeInvited", [id], action, mask: true);

    public QelRequest GetShareInviteAward(int id, Action? action = null, UiRect? flyPrizeTrans = null) =>
        Claim("GetShareInviteAward", [id], flyPrizeTrans, action);

    /// <summary>Despite its name, true until today's prize for sharing is claimed.</summary>
    public bool TodayIsShare() => !JExtensioon.CurrentTimeContrastTimeIsOneDay(GetUser().GetVal("share_info", 0L));

    public QelRequest GetDaySharePrize(UiRect? rewardTransfrom, Action? action = null) => Claim("GetDaySharePrize", [], rewardTransfrom, action, mask: false);
}
