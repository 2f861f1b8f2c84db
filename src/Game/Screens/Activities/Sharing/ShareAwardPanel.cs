/*
 * Lets the player pass on an invitation code, enter that of an inviter, and collect prizes for
 * points. Refresh draws it all from the share record, and asks for the own code as long as none
 * has come. Entering a code takes two calls to the server: one looks up the inviter, and after the
 * player confirms, another makes the link. Link and each ladder row end in Reload, which fetches
 * the record and redraws the page.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Prizes for bringing friends to this server: the own invitation code, that of the one who invited the player, and a ladder of points.</summary>
public sealed class ShareAwardPanel : FestivalPage
{
    const int TooHighText = 674, TipText = 887, DescriptionText = 1010;
    const string OwnCode = "不能使用自己的邀请码";

    public Label describe = null!, tip = null!, myCode = null!, points = null!;

    /// <summary>Where the inviter's code is entered, and his card, which takes its place.</summary>
    public SceneObject verifyShareNumber = null!, beInvited = null!;
    public InputField input = null!;
    public PersonView inviter = null!;
    public Button copyBtn = null!, infoBtn = null!, inviteBtn = null!;
    public ShareAwardItem shareAwardItem = null!;
    public SceneObject ladder = null!;

    int _currentInvitedId;
    string? _shareNumber;

    protected override Func<bool, object?> Data => Player.GetShareAwardData;

    public override void Refresh()
    {
        // The answer comes later and may find the page gone, hence the Live check.
        if (_shareNumber is null) Player.GetShareNumber(code => this.Live()?.ShowCode(code));
        var record = Player.GetShareAwardData()!;
        var invitedBy = record["beInvited"] as Hashtable;
        var isLinked = invitedBy.GetVal("beInvited", 0) == 1;
        verifyShareNumber.Active = !isLinked;
        beInvited.Active = isLinked;
        if (isLinked) inviter.Load(invitedBy);
        _currentInvitedId = invitedBy.GetVal("id", 0);

        var score = record.GetVal("myInvitedSuccessNumber", 0);
        var taken = ZMethodTool.Split(record.GetVal("alreadyGet", ""), ',', 0);
        points.Text = "当前积分：" + score;
        // Points are tested first, so a step above the score shows as locked. With a score of 30
        // and 20 taken, steps of 20, 30 and 40 get the states 2, 1 and 0.
        foreach (var (step, (need, item, count)) in ladder.Fill(shareAwardItem, GamePara.shareLadder))
            step.Open(need, item, count, score < need ? 0 : taken.Contains(need) ? 2 : 1);
    }

    public void _VerifyShareNumber()
    {
        ZSoundTool.PlaySound("Btn_TagSwitch");
        var code = input.Text.Trim();
        if (code.Length == 0) Ui.ShowMessage("请输入邀请码");
        else if (code.Equals(_shareNumber, StringComparison.OrdinalIgnoreCase)) Ui.DialogOpen(OwnCode);
        else if (Player.GetUserField(UserDataFieldType.最大威望) >= GamePara.inviteePointsLimit) Ui.ShowMessage(Language.Get(TooHighText));
        else Player.VerifyShareNumber(code, static inviter =>
        {
            var id = inviter.GetVal("id", 0);
            if (id == Player.userId) Ui.DialogOpen(OwnCode);
            else Ui.DialogOpen($"是否要与{inviter.GetVal("name", "")}建立邀请关系", () => Link(id), cancelBtn: true);
        });
    }

    public void ShowInvited() => ShareAwardMyInvited.OpenShareAwardMyInvited();

    protected override void OnWake()
    {
        describe.Text = Language.Get(DescriptionText);
        tip.Text = Language.Get(TipText);
        copyBtn.AddListener(_OnClickCopy);
        infoBtn.AddListener(() => Ui.NewUserInfoDialog(_currentInvitedId));
        // The code is read at the click, and is null if it hasn't come yet.
        inviteBtn.AddListener(() => Ui.OpenSharePanel(ShareType.个人详情分享, false, _shareNumber));
        inviteBtn.Object.Active = Player.canShare();
        // Stays off until ShowCode has a code to copy.
        copyBtn.Interactable = false;
    }

    protected override void OnFrame()
    {
        // The shortcut goes round the button, so _OnClickCopy makes its own check for a missing
        // code.
        if (Keys.ControlDown && Keys.WentDown(Key.C)) _OnClickCopy();
    }

    static void Link(int inviter) => Player.AffirmBeInvited(inviter, static () =>
    {
        Ui.DialogOpen("关联成功");
        Reload();
    });

    internal static void Reload() => Player.FlushShareAwardData(static () => AllActivityDialog.FlushActivityUI(SystemType.分享有礼活动));

    void ShowCode(string code)
    {
        _shareNumber = code;
        myCode.Text = "我的ID：" + code;
        copyBtn.Interactable = true;
    }

    void _OnClickCopy()
    {
        // While the input field has the focus, the shortcut belongs to the text in it.
        if (_shareNumber is null || input.Focused) return;
        if (Clipboard.CopyLine(_shareNumber)) Ui.ShowMessage("复制id成功");
    }
}
