/*
 * Shows one member with the two offices and sends the changes to the server. Show decides what the
 * viewer may do and passes a null action for what he may not, which hides that button. Each change
 * is confirmed in a question first; after a success the guild's data is fetched again and the
 * member panel redrawn.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What the leader and the officers can do about a member: remove him, hand him the guild, make him an officer.</summary>
public sealed class NewMemberControllDialog : DialogBase<NewMemberControllDialog>
{
    const int Leader = 0, Officer = 1, Member = 2;
    const int LeadersDuties = 35, OfficersDuties = 36, SureToHandOver = 869, SureToChange = 870;

    public NewUnionMemberItem memberItem = null!;
    public MemberControllItem leadControll = null!, bailiffControll = null!;

    Hashtable member = [];

    public static void Open(Hashtable member) => Next()?.Show(member);

    void Show(Hashtable managed)
    {
        Load();
        member = managed;
        // Missing guild data counts as the lowest rank, so neither office can be given then.
        var own = Player.userUnionData?.GetVal("position", Member) ?? Member;
        var isOfficer = member.GetVal("position", Member) == Officer;
        // Residents hold no office.
        var canChange = own == Leader && !ResidentMark.IsResident(member.GetVal("id", 0));
        memberItem.Load(member, null, own, _ => DeleteMember());
        leadControll.Load("1/1", LeadersDuties, "转让", canChange ? () => Ask(Language.Get(SureToHandOver), Leader) : null);
        // The second row is a switch: an officer (1) is offered 2 and the label for stepping down,
        // anybody else is offered 1 and the label for being appointed.
        var next = isOfficer ? Member : Officer;
        bailiffControll.Load($"{GamePara.union2rdNumber}/{GamePara.gameConfig.GetVal("group2rdNum", 0)}", OfficersDuties, isOfficer ? "卸任" : "任命", canChange
            ? () => Ask(Language.Get(SureToChange).QelFormat(member.GetVal("name", ""), GamePara.GetUnionPosName(next)), next)
            : null);
    }

    /// <summary>
    /// Nothing is sent until the question is confirmed. Handing over the guild takes this same way,
    /// with position 0.
    /// </summary>
    void Ask(string question, int position) => Ui.OpenZGameDialog(() => SetPositon(position), question);

    void SetPositon(int position) => ZServer.instance!.Call("SetPositon", (code, _) =>
    {
        if (code == 0)
        {
            Ui.ShowMessage("设置职位成功!");
            ShowMembers();
        }
        // Closes after a failure too, unlike DeleteMember, which then keeps the dialog open. The
        // player may have closed it before the answer came, hence Live.
        this.Live()?.Close();
    }, member.GetVal("id", 0), position);

    void DeleteMember() => Ui.DialogOpen("确认移除该成员么?", () => ZServer.instance!.Call("DeleteMember", (code, _) =>
    {
        if (code != 0) return;
        Ui.ShowMessage("踢出成员成功");
        ShowMembers();
        this.Live()?.Close();
    }, member.GetVal("id", 0)), cancelBtn: true);

    /// <summary>
    /// The redraw waits for the new data; done at once it would show the old members and offices.
    /// </summary>
    static void ShowMembers() => Player.FlushUnionFormation(static () => NewUnionWidget.Flush(ShowUnionPanel.NewUnionMemberPanel));
}
