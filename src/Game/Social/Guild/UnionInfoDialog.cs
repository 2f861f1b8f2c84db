/*
 * Shows one guild from the record given to Open and lets the player apply to it. Load draws
 * everything and sets union and full, which ClickApply then checks before it sends a request.
 * After a successful request the record is marked as applied. A guild that admits at once is then
 * fetched again and redrawn, while for others only the button changes, through ShowApply.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Another guild: who leads it, who is in it, and whether the player can join.</summary>
public sealed class UnionInfoDialog : OnceDialog
{
    const int Applied = 880, AppliedBefore = 881, Full = 883;

    public Image unionHead = null!;
    public ResidentMark unionName = null!;
    public Label leadName = null!, power = null!, memberNumber = null!, notice = null!;
    public Label applyButText = null!, unionApplyInfo = null!;
    public Button applyBut = null!;

    /// <summary>Copied into <see cref="content1"/> for each member.</summary>
    public NewMemTemp memberTemp = null!;
    public SceneObject content1 = null!;

    /// <summary>The body, which shrinks when the dialog closes.</summary>
    public UiRect frame = null!;

    Hashtable union = [];
    /// <summary>
    /// As of the last Load; members who join or leave meanwhile don't change it.
    /// </summary>
    bool full;

    public void Open(Hashtable data, Action? closeEvent)
    {
        if (closeEvent is not null) OnClose += closeEvent;
        Load(data);
        FadeIn();
    }

    public void ClickApply()
    {
        // An earlier application is reported before a full guild, and neither case sends a
        // request.
        if (union.GetVal("applyinfo", false)) ZUITool.instance?.ShowMessage(Language.Get(AppliedBefore));
        else if (full) ZUITool.instance?.ShowMessage(Language.Get(Full));
        else if (NotHaveUnionWidget.MayJoin()) ZUserData.instance?.ApplyJoinUnion(union.GetVal("id", 0), () =>
        {
            ZUITool.instance?.ShowMessage(Language.Get(Applied));
            // Load keeps the table it was given, so whoever passed it to Open sees this mark too.
            union["applyinfo"] = true;
            // A record without agree_type counts as one that admits at once, here and in
            // ShowApply.
            if (union.GetVal("agree_type", NotHaveUnionWidget.AtOnce) == NotHaveUnionWidget.AtOnce) ZUserData.instance?.FlushAllUnionFormation(Reload);
            else ShowApply();
        });
    }

    protected override Tween Leave(CanvasGroup group)
    {
        // The zoom and the fade share this length, since only the fade is returned to the caller
        // and the zoom must not outlast it.
        const float Seconds = .1f;
        frame.Tween(Prop.Zoom, .4f, Seconds);
        return group.FadeOut(Seconds);
    }

    /// <summary>Shows the guild with its new member.</summary>
    void Reload() => ZServer.instance?.CallWithoutMask("GetCurrentUnionData", (code, data) =>
    {
        if (code == 0 && data is Hashtable now && this.IsLive()) Load(now);
        else ShowApply();
    }, union.GetVal("id", 0));

    void Load(Hashtable data)
    {
        union = data;
        var members = MemPanel.InOrder(data);
        var most = UnionInfoBase.MostMembers(data);
        // With room for 20, 19 members leave it open and 20 fill it. A limit of 0, the fallback
        // for a missing maxmember, also counts as full.
        full = members.Count >= most;
        unionHead.Sprite = UnionInfoBase.EmblemOf(data);
        unionName.ShowGuild(data.GetVal("id", 0), data.GetVal("name", ""));
        leadName.Text = members.Find(member => Position(member) == 0).GetVal("name", "");
        // Summed from the members, unlike UnionInfoBase, which shows the points stored in the
        // guild's own record.
        power.Text = members.Sum(Points).ToString();
        memberNumber.Text = $"{members.Count}/{most}";
        notice.Text = data.GetVal("declaration", "") is { Length: > 0 } text ? text : "暂无宣言";
        // Load runs again after joining, so the old rows must go before the new ones are copied
        // in.
        content1.ClearChildren();
        foreach (var member in members) memberTemp.Copy(content1).Load(member);
        ShowApply();
    }

    void ShowApply()
    {
        // Server answers lead here too, and may arrive after the dialog has closed.
        if (!this.IsLive()) return;
        var own = ZUserData.instance?.GetUnionFormation().GetVal("guild_id", 0) ?? 0;
        // Being in a guild is tested first, then a guild that takes nobody. If the player has
        // already applied to such a guild, reason stays null and the button remains, reading
        // "已申请".
        var reason = ZUserData.instance?.GetIsJoinUnion() == true ? own == union.GetVal("id", 0) ? "已加入" : "已加入其他公国"
            : !union.GetVal("applyinfo", false) && union.GetVal("agree_type", NotHaveUnionWidget.AtOnce) == NotHaveUnionWidget.Nobody ? "该公国拒绝申请"
            : null;
        applyBut.Object.Active = reason is null;
        unionApplyInfo.Text = reason ?? "";
        applyButText.Text = union.GetVal("applyinfo", false) ? "已申请"
            : union.GetVal("agree_type", NotHaveUnionWidget.AtOnce) == NotHaveUnionWidget.AtOnce ? "加入" : "申请";
        // Grey is only a look. The button still takes clicks, so ClickApply can answer that the
        // player has applied before.
        applyBut.Get<Image>()!.Material = union.GetVal("applyinfo", false) ? Material.Grey : null;
    }

    /// <summary>
    /// A member without a position counts as 2, so he is never taken for the leader.
    /// </summary>
    static int Position(Hashtable member) => member.GetVal("position", 2);

    static int Points(Hashtable member) => member.GetVal("weiwang", 0);
}
