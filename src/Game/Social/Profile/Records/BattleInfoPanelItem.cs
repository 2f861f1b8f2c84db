using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A fight in the battle records. The profile's owner stands at the left.</summary>
public sealed class BattleInfoPanelItem : Component
{
    public BattleInfoPanelUserInfo leftUserInfo = null!, rightUserInfo = null!;

    /// <summary>Only for a fight that was recorded on this device.</summary>
    public Button watchBt = null!;

    string replay = "";

    /// <summary>The server's owner collects the replays that some players watch.</summary>
    static bool MustUpload =>
        ZMethodTool.Split(HashtableTool.ConvertT(VLaunch.instance?.GetVersionCfgVal("upload_replay"), ""), ',', 0).Contains(Player.userId);

    /// <param name="fight">"leftdata", "rightdata" and "leftwin": 0 lost, 1 won, 2 a draw.</param>
    public void Open(Hashtable fight)
    {
        var (left, right) = (fight.GetVal<Hashtable>("leftdata"), fight.GetVal<Hashtable>("rightdata"));
        bool? leftWon = fight.GetVal("leftwin", 0) switch { 0 => false, 1 => true, _ => null };
        if (left.GetVal("userid", 0) != NewUserInfoDialog.current?.TargetUserId) (left, right, leftWon) = (right, left, !leftWon);
        leftUserInfo.Load(left!, leftWon);
        rightUserInfo.Load(right!, !leftWon);
        replay = NFFightSave.FileOf(fight) ?? "";
        watchBt.Object.Active = replay.Length > 0;
    }

    protected override void OnWake() => watchBt.Clicked += Watch;

    void Watch()
    {
        if (Ui.CheckMatchStateTips()) return;
        if (MustUpload) Ui.DialogOpen("上传回放文件\n" + Upload(), Play);
        else Play();
    }

    string Upload() => DownLoad.OssUploadFile($"UserReplay/{MainServer.instance?.server}{Player.userId}/{Path.GetFileName(replay)}", replay);

    void Play()
    {
        NFFightSave.Replay(replay);
        NewUserInfoDialog.current?.CLose();
    }
}
