/*
 * Shows one applicant and carries an officer's answer to the server. Either button first checks
 * that the application is still stored, then that the player may answer. An answer that succeeds
 * ends in Done, an application that is gone goes straight to Leave, and both fade the row out,
 * destroy it and raise Answered so that the list can count again.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Somebody who wants to join the guild.</summary>
public sealed class NewAppTemp : Component
{
    const int Agreed = 1372, Refused = 1373, Member = 2;

    const string Withdrawn = "玩家已取消申请";

    const float FadeSeconds = .2f;

    public Label idText = null!, cupCount = null!;
    public Image rankIcon = null!;
    public Button agree = null!, refuse = null!, infoBT = null!;
    public CanvasGroup group = null!;

    int id;

    /// <summary>Whoever has withdrawn his application, or was answered by another officer, is no longer stored.</summary>
    bool IsStored => Player.GetUnionApplyData(canNull: true)?.ContainsKey(id) == true;

    /// <summary>The row is answered and goes.</summary>
    public event Action? Answered;

    public void Load(Hashtable data)
    {
        id = data.GetVal("userid", 0);
        // Leave fades a row to nothing and stops its clicks, and the list may fill the same row
        // again, so both are set back here.
        group.Alpha = 1;
        group.BlocksRaycasts = true;
        Get<PersonView>()!.Load(data);
        idText.Text = "ID:" + id;
        cupCount.Text = data.GetVal("weiwang", 0).ToString();
        rankIcon.Sprite = ZResTool.GetRankIcon(data.GetVal("weiwang", 0));
    }

    protected override void OnWake()
    {
        infoBT.Clicked += () => MyInfoDialog.Open(id);
        agree.Clicked += Agree;
        refuse.Clicked += () =>
        {
            if (!IsStored) Leave();
            else if (MayAnswer()) Player.RefuseUnionApply(id, () => Done(Refused));
        };
    }

    void Agree()
    {
        if (!IsStored)
        {
            Leave();
            return;
        }
        // This comes after the check for a withdrawn application, so a row that is out of date
        // goes away even for somebody without the rights.
        if (!MayAnswer()) return;
        if (Player.unionFull) Ui.ShowMessage("公国人数已满！");
        else ZServer.instance!.Call("AgreeNewJoinApply", (code, answer) =>
        {
            // The lists say how many the guild still has room for.
            if (code == 0) ZUserData.WhenDone(Player.FlushUnionFormation(mask: false), _ => Done(Agreed));
            else if (answer is Withdrawn) Leave();
        }, id);
    }

    bool MayAnswer()
    {
        // Without guild data, or without a position in it, the player counts as a plain member and
        // is turned down.
        if (Player.userUnionData?.GetVal("position", Member) is 0 or 1) return true;
        Ui.ShowMessage("您的权限不足！");
        return false;
    }

    void Done(int text)
    {
        Ui.ShowMessage(Language.Get(text));
        Leave();
    }

    void Leave()
    {
        if (this.Live() is null) return;
        // Stops further clicks during the fade, which could otherwise send a second answer.
        group.BlocksRaycasts = false;
        group.Tween(Prop.GroupAlpha, 0, FadeSeconds).WhenDone(() =>
        {
            ClickPause.Begin();
            // The row must be gone before Answered is raised, because ApplicationList counts the
            // children that are left. With the row still there, the last answer would leave a
            // count of 1 and no text for the empty list.
            Object.DestroyNow();
            Answered?.Invoke();
        });
    }
}
