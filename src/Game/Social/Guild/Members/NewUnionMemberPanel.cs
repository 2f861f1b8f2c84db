/*
 * Lists the guild's members and handles leaving the guild. Open draws the rows at once from the
 * stored members, then asks the server when each was last here and draws them a second time with
 * the answer. Leaving goes through a question, and the rule that a leader can't walk out on other
 * people is checked both before it and after it.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The members of the player's guild, the way out, and for leader and officers the applications.</summary>
public sealed class NewUnionMemberPanel : HaveUnionPanelBase
{
    const int OfGuild = 2, Member = 2, SureToLeave = 18, LeaderStays = 19;

    public UnionMemberShow memberShow = null!;
    public SceneObject rows = null!, applyJoinList = null!, applyRedTip = null!;
    public NewUnionMemberItem memberItem = null!;
    public Label countText = null!;
    public Button exitBT = null!, applyJoinListBT = null!;

    /// <summary>The open question whether to leave.</summary>
    ZGameDialog? dialog;

    /// <summary>
    /// Missing guild data or a missing position counts as a plain member, which hides the
    /// applications.
    /// </summary>
    static int OwnPosition => Player.userUnionData?.GetVal("position", Member) ?? Member;

    /// <summary>
    /// The leader himself is among those counted, so it takes more than 1. A leader with one other
    /// person is held back; a leader with five residents is not.
    /// </summary>
    static bool LeadsOthers => OwnPosition == 0 && Player.GetUnionMembers().Keys.Count(static id => !ResidentMark.IsResident(id)) > 1;

    public override void Open(bool showAnim)
    {
        base.Open(showAnim);
        memberShow.Load();
        applyJoinList.Active = OwnPosition < Member;
        _ShowApplyRedTip();
        // An empty status lets the list appear without waiting. The rows then show no time of
        // absence until the answer comes.
        Show([]);
        ZServer.instance!.CallWithoutMask("GetListStatus", (code, data) =>
        {
            // After a failure, or when the panel is gone, the first drawing simply stays.
            if (code != 0 || !this.IsLive()) return;
            var people = HashtableTool.ToList<Hashtable>(data) ?? [];
            Player.SetFriendOnLineStatus(people, ZUserData.FlushFriendType.MyUnion);
            // The answer must hold each userid once, since ToDictionary throws on a duplicate key.
            var seen = people.ToDictionary(static row => row.GetVal("userid", 0));
            foreach (var id in Player.GetUnionMembers().Keys)
                if (!ResidentMark.IsResident(id) && !seen.ContainsKey(id)) Log.Warning("当前用户没有时间数据 " + id);
            Show(seen);
        }, OfGuild);
    }

    protected override void OnWake()
    {
        base.OnWake();
        exitBT.Clicked += _OnClickExit;
        applyJoinListBT.Clicked += NewApplyJoinDialog.GetApplyJoinDialog;
        JRedPointTools.AddListenter(_ShowApplyRedTip);
    }

    /// <summary>
    /// The question belongs to this panel, so it goes when the panel is hidden and can't be
    /// confirmed from another one.
    /// </summary>
    protected override void OnDisable() => dialog.Live()?.Object.Destroy();

    protected override void OnDestroy() => JRedPointTools.RemoveListenter(_ShowApplyRedTip);

    void _ShowApplyRedTip() => applyRedTip.Active = JRedPointTools.GetRedPointModule(RedPointModuleType.公国成员加入红点);

    /// <param name="status">When members were last here, by their id. Residents have none.</param>
    void Show(Dictionary<int, Hashtable> status)
    {
        // Whoever is online comes first. The id as the last key settles ties, so the rows keep
        // their order from one drawing to the next.
        var members = Player.GetUnionMembers().Values.OrderByDescending(static member => member.GetVal("is_online", 0) != 0)
            .ThenByDescending(static member => member.GetVal("position", Member)).ThenByDescending(static member => member.GetVal("weiwang", 0))
            .ThenByDescending(static member => member.GetVal("id", 0)).ToList();
        // Takes the text that memberShow has already made, so memberShow.Load must run before
        // Show, as it does in Open.
        countText.Text = "成员 " + memberShow.memberNumberText.Text;
        foreach (var (row, member) in rows.Fill(memberItem, members))
            row.Load(member, status.GetValueOrDefault(member.GetVal("id", 0)), OwnPosition, NewMemberControllDialog.Open);
    }

    void _OnClickExit()
    {
        if (LeadsOthers)
        {
            Ui.DialogOpen(Language.Get(LeaderStays), canCancel: false);
            return;
        }
        // Residents don't go on without people.
        var end = OwnPosition == 0 ? "公国里没有别的真人成员了，你一走它就解散。\n" : "";
        // The setting is divided by 3600f to give hours with their fraction: 5400 becomes 1.5.
        dialog = Ui.DialogOpen(end + Language.Get(SureToLeave).QelFormat(GamePara.gameConfig.GetVal("guild_cdtime", 0) / 3600f), Leave, cancelBtn: true);
    }

    void Leave()
    {
        // Asked again because members can change while the question is open.
        if (LeadsOthers) Ui.DialogOpen(Language.Get(LeaderStays), canCancel: false);
        else ZServer.instance!.Call("Exit", static (code, _) =>
        {
            if (code != 0) return;
            Player.UserNotHaveUnion();
            Player.FlushUserInfo();
            // Forgets any panel chosen for the next opening. UnionDownUi takes Null as the hall.
            UnionDownUi.SELECT_OPEN_PANEL = ShowUnionPanel.Null;
            Ui.SkipWidget(SystemType.公国);
        });
    }
}
