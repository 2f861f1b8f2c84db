using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The heartbeats. One goes to the game server every 30 s, and its answer has the time, notices and disabled features. The other goes to the
/// user centre every 5 minutes.
/// </summary>
public sealed partial class VServer
{
    const float HeartSeconds = 30;
    const float ThirdHeartSeconds = 300;

    /// <summary>In minutes.</summary>
    const int FarthestZone = 14 * 60;

    Routine? heartRoutine;
    Routine? thirdHeartRoutine;
    Routine? activityRoutine;

    /// <summary>Starts or restarts the heartbeat after the login at the game server.</summary>
    public void StartHeart()
    {
        StopHeart();
        heartRoutine = StartRoutine(Repeat(HeartSeconds, SendHeart));
        StartActivity();
    }

    public void StopHeart() => heartRoutine?.Stop();

    /// <summary>Starts or restarts the heartbeat after the login at the user centre.</summary>
    public void StartThirdHeart()
    {
        StopThirdHeart();
        thirdHeartRoutine = StartRoutine(Repeat(ThirdHeartSeconds, SendThirdHeart));
        StartActivity();
    }

    public void StopThirdHeart() => thirdHeartRoutine?.Stop();

    void StartActivity()
    {
        activityRoutine?.Stop();
        activityRoutine = StartRoutine(Repeat(HeartSeconds, FlushActivity));
    }

    static IEnumerator Repeat(float seconds, Action action)
    {
        var pause = new WaitRealSeconds(seconds);
        while (true)
        {
            action();
            yield return pause;
        }
    }

    void SendHeart() => ZServer.instance?.CallWithoutDialog("Heart", (code, data) =>
    {
        if (code != SUCCESS) return;
        try
        {
            Beat((Hashtable)data!);
        }
        catch (Exception e)
        {
            Log.Error("处理心跳包时出现异常:" + e);
        }
    });

    /// <summary>Sets the server's clock and its zone, which is this device's if it isn't told. False if the answer doesn't tell the time.</summary>
    static bool TakeTime(Hashtable answer)
    {
        var stamp = answer.GetVal("timestamp", 0L);
        if (stamp == 0) return false;
        var minutes = answer.GetVal("utc_offset", (int)Device.OwnOffset.TotalMinutes);
        Device.Offset = TimeSpan.FromMinutes(Math.Clamp(minutes, -FarthestZone, FarthestZone));
        GamePara.SetServerTime(GamePara.TimeStampToTime(stamp));
        return true;
    }

    void Beat(Hashtable answer)
    {
        CloseTable.Apply(answer);
        if (!TakeTime(answer)) Log.Info("心跳包中缺少时间戳数据: " + HashtableTool.ToJson(answer, 0));
        if (answer["horse_tb"] is Hashtable notices) MarqueeDialog.SetNoticeData(notices);
        if (HashtableTool.GetVal(answer, "new_mail", false)) OtherSetting.current?.FlushMail(true);
    }

    /// <summary>Fetches the camp activity, except during a fight.</summary>
    void FlushActivity()
    {
        if (NFFight.current is { Object.ActiveInScene: true } || MainServer.GM_CONFIG_URL.Length == 0) return;
        mainServer.GetActivity(text =>
        {
            if (text.Length == 0 || HashtableTool.JsonToHashtable(text) is not { } activity || ZUserData.instance is not { } player) return;
            player.rank_rewards = HashtableTool.GetValList<Hashtable>(activity, "rank_rewards");
            player.right_camp_rewards = HashtableTool.GetValList<Hashtable>(activity, "right_camp_rewards");
            player.left_camp_rewards = HashtableTool.GetValList<Hashtable>(activity, "left_camp_rewards");
            player.act_begin = HashtableTool.GetVal(activity, "act_begin", 0L);
            player.act_end = HashtableTool.GetVal(activity, "act_end", 0L);
            player.enroll_begin = HashtableTool.GetVal(activity, "enroll_begin", 0L);
            player.enroll_end = HashtableTool.GetVal(activity, "enroll_end", 0L);
            Settings.Set("act_rule", HashtableTool.GetVal(activity, "act_rule", ""));
            Settings.Save();
        }, "activity");
    }

    void SendThirdHeart()
    {
        if (WXSDKTool.thirdSystemUrl.Length == 0) return;
        StartRoutine(WXSDKTool.Send(UserCentreCall.Heartbeat, new() { ["openid"] = uid, ["user_type"] = 0 }, WXSDKTool.loginOK, static answer =>
        {
            if (answer.GetVal("code", 0) != 0) Log.Error("发送心跳失败" + answer["msg"]);
            else Log.Info("发送心跳成功");
        }));
    }
}
