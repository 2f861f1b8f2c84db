/*
 * Fetches the applications first and opens the dialog when they have come. The list raises Changed
 * after every load and every answered row, and that one event keeps the button for refusing all
 * and the line about free places up to date.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The applications to join the guild, with a way to refuse all at once.</summary>
public sealed class NewApplyJoinDialog : DialogBase<NewApplyJoinDialog>
{
    public ApplicationList list = null!;
    public Button refuseAllApply = null!;
    public Label room = null!;

    public static void GetApplyJoinDialog() => Player.GetUnionAllApply(static () => Next()?.Show());

    public override void Close(float timeOut, bool anim = true, bool sound = true)
    {
        base.Close(timeOut, anim, sound);
        // Members may have been accepted meanwhile. Flush redraws the member panel if that is the
        // one open, and otherwise does nothing.
        NewUnionWidget.Flush(ShowUnionPanel.NewUnionMemberPanel);
    }

    protected override void OnWake()
    {
        // Must be attached before Show loads the list, since that first load already sets the
        // button and the text.
        list.Changed += waiting =>
        {
            refuseAllApply.Object.Active = waiting > 0;
            ShowRoom();
        };
        refuseAllApply.Clicked += () => Ui.DialogOpen("确认清除所有申请么?", RefuseAll, cancelBtn: true);
    }

    void RefuseAll()
    {
        const int Member = 2;
        if (Player.userUnionData.GetVal("position", Member) == Member) Ui.ShowMessage("您的权限不足");
        else Player.RefuseAllUnionApply(() =>
        {
            Ui.ShowMessage("已拒绝申请");
            this.Live()?.list.Load();
        });
    }

    void Show()
    {
        Load();
        list.Load();
    }

    void ShowRoom()
    {
        // With 28 members of 30 the text offers 2 more places; from 30 on it says that the guild
        // is full.
        var (count, most) = (Player.GetUnionMembers().Count, UnionInfoBase.MostMembers(Player.GetUnionFormation()));
        room.Text = count < most ? $"成员 {count}/{most}，还能接纳{most - count}位" : $"成员 {count}/{most}，已经满员";
    }
}
