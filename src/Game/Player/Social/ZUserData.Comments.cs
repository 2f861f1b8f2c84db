using System.Collections;

namespace Keepfall.Game;

/// <summary>Likes and comments on skills, and the location that rankings show for the player.</summary>
public sealed partial class ZUserData
{
    static readonly TimeSpan commentSummaryLife = TimeSpan.FromMinutes(10);

    /// <summary>By skill, the cached summary. "updateTime" is the server time at which it was loaded.</summary>
    readonly Dictionary<int, Hashtable> skillBasePingLun = [];

    /// <summary>The request completes with the summary of a skill. A failure shows no message.</summary>
    public QelRequest GetSkillPingLun(int skillId)
    {
        const string Call = "GetSkillBasePinglunDianzan";
        if (skillBasePingLun.TryGetValue(skillId, out var held) && GamePara.GetServerTime() - held.GetVal<DateTime>("updateTime") <= commentSummaryLife)
            return Completed(nameof(GetSkillPingLun), data: held);
        if (ZServer.instance is not { } server) return Completed(nameof(GetSkillPingLun), NoServer);

        var request = new QelRequest(nameof(GetSkillPingLun));
        server.CallWithoutDialog(Call, (code, data) =>
        {
            if (code == 0 && data is Hashtable summary)
            {
                summary["updateTime"] = GamePara.GetServerTime();
                skillBasePingLun[skillId] = summary;
                request.Complate(0, summary);
                return;
            }
            Log.Error($"获取评论数据报错{Call}:{data}");
            request.Complate(code == 0 ? BadAnswer : code, data);
        }, skillId);
        return request;
    }

    public QelRequest GetHotSkill(int skillId, Action<Hashtable>? callback) => Ask("GetSkillPinglunDetail", [skillId], Record, callback);

    /// <summary>The request completes with the comments.</summary>
    public QelRequest GetSkillPinglunPage(int skillId, int start, int end) => Send("GetSkillPinglunPage", [skillId, start, end], mask: true);

    public QelRequest SendSkillLike(int skillId, Action? callback = null) => Send("DianzanSkill", [skillId], callback, mask: true);

    public QelRequest SendPinglunSkill(int skillId, string content, Action? callback = null) => Send("PinglunSkill", [skillId, content], callback, mask: true);

    public QelRequest SendLikeSkillPinglun(int skillId, int pinglunid, int type, Action? callback = null) =>
        Send("DianzanSkillPinglunContent", [skillId, pinglunid, type], callback, mask: true);

    /// <param name="id">A row in "ranking_list_location".</param>
    public QelRequest SetSelfLocation(int id, Action? action = null) => Send("ChangeUserPosition", [id], action, mask: true);
}
