/*
 * Shows the guild's emblem, name, notice and totals above the list of applications. Load draws the
 * guild from its argument and the totals from the stored members, then requests the applications
 * and fills the list when they arrive.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The applications to join the guild, below what an applicant reads of it.</summary>
public sealed class NfAuditPanel : OnceDialog
{
    public Image unionIcon = null!;
    public Label unionName = null!, notice = null!, unionCup = null!, memCount = null!;
    public ApplicationList list = null!;

    public void Load(Hashtable guild)
    {
        unionIcon.Sprite = UnionInfoBase.EmblemOf(guild);
        unionName.Text = guild.GetVal("name", "");
        notice.Text = guild.GetVal("declaration", "");
        ShowMembers();
        // Attached before the request, so the totals are drawn again whenever the list loads or
        // loses a row.
        list.Changed += _ => ShowMembers();
        Player.GetUnionAllApply(() => this.Live()?.list.Load(), mask: false);
        FadeIn();
    }

    /// <summary>Each application that is accepted changes both.</summary>
    void ShowMembers()
    {
        var members = Player.GetUnionMembers();
        // Adds up the points of all stored members: 1200, 800 and 0 give 2000. A member without a
        // value adds 0.
        unionCup.Text = $"{members.Values.Sum(static member => member.GetVal("weiwang", 0))}";
        memCount.Text = $"{members.Count}/{GamePara.gameConfig.GetVal("unionmemcount", 0)}";
    }
}
