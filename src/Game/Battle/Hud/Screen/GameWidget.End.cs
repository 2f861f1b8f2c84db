using System.Collections;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>The two ways out of a fight: its end, and the exit button.</summary>
public sealed partial class GameWidget
{
    /// <summary>Seconds between the end of a practice fight and its result.</summary>
    const float PracticeResultDelay = 2.5f;

    /// <summary>Esc presses it where a fight can be left neither here nor through a guide or the monsters' bar.</summary>
    public SceneObject noExit = null!;

    bool hasLeft;
    ZGameDialog? leaveQuestion;

    /// <summary>The result screen while it is open; the fight's end sequence waits for it.</summary>
    [RunTime] public Component? fightResult;

    /// <summary>The player leaves through the exit button.</summary>
    public event QelEvent? OnClickExit;

    /// <summary>From the knock-out on there is nothing left to play. Whoever only watches may still leave before the result.</summary>
    public void HideControls()
    {
        bg.Object.Active = false;
        if (!IsSpectating) exitBtn.Object.Active = false;
    }

    /// <param name="data">The fight's end table merged with its setup.</param>
    public void OnFightEnd(Hashtable data)
    {
        zhunXinLoop.Object.Active = false;
        exitBtn.Object.Active = false;
        if (FightType is FIGHT_TYPE_NOVICE_FIRST or FIGHT_TYPE_CASTLE_GUIDE or FIGHT_TYPE_TUTORIAL || NFFight.IsPve) return;
        var player = ZUserData.instance!;
        if (player.isWatch && FightType == FIGHT_TYPE_ARENA_WAR) StartRoutine(WaitFightEnd());
        else if (FightType == FIGHT_TYPE_JUEXING_GUIDE) ResultPanel.Load(data);
        else if (IsRaid) koPs.Live()?.Object.Active = false;
        else StartRoutine(ShowResultTask(data, player.fightType == FIGHT_TYPE_SINGLE ? PracticeResultDelay : 0));
    }

    /// <summary>The partner fights on, and so does the beast while the player thinks about it.</summary>
    void AskToLeaveRaid()
    {
        if (fight is { fightEnd: false })
            leaveQuestion = ZUITool.instance?.DialogOpen("现在离开就没有奖励，真的要走吗？", OnClickExitBtn, cancelBtn: true, affirmText: "离开", cancelText: "继续战斗");
    }

    public void RefuseToLeave() => ZUITool.instance?.ShowMessage("战斗要打到结束，中途不能离开");

    /// <summary>The fight is over, and its result comes.</summary>
    internal void StopAsking() => leaveQuestion.Live()?.Close();

    public void OnClickExitBtn()
    {
        if (hasLeft || fight.Live() is not { } running) return;
        hasLeft = true;
        try
        {
            OnClickExit?.Invoke();
        }
        catch (Exception e)
        {
            Log.Warning("OnClickExit: " + e);
        }
        running.OnFightEnd -= OnFightEnd;
        ZSoundTool.PlaySound("Form_Close");
        canMargeCount = 0;
        running.Quit();
    }

    IEnumerator ShowResultTask(Hashtable data, float delay)
    {
        var player = ZUserData.instance!;
        var rewards = FightRewards.Read(data, player);
        player.isReJinJi = rewards is { IsWin: 1, WeiWangAdd: > 0 } && player.userInfo.GetVal("weiwang", 0) == player.userInfo.GetVal("maxweiwang", 0);
        if (delay > 0) yield return new WaitSeconds(delay);
        HideKnockOut();
        var (own, other) = (Hero, fight!.allRoles.Find(static role => role.team != Hero?.team));
        var (ownScore, otherScore) = IGoalCounter.Current is { } pitch
            ? (pitch.GoalsOf(own?.team), pitch.GoalsOf(other?.team))
            : (starControl?.leftStar ?? other?.hpStar ?? 0, starControl?.rightStar ?? own?.hpStar ?? 0);
        var screen = ZUITool.instance!.ShowFightResult(
            rewards.AddScore, own?.userName ?? "", ownScore, other?.userName ?? "", otherScore,
            rewards.IsWin, rewards.WeiWangAdd, rewards.Prizes, rewards.Infos);
        screen?.wasAway.Active = data.GetVal(NFFightSync.WasAwayKey, false);
        fightResult = screen;
        screen?.OnClose += () =>
        {
            fightResult = null;
            ResultPanel.Load(data);
        };
    }

    /// <summary>Its dark ground stays while the result fades in, or the scenery would light up between the two.</summary>
    void HideKnockOut()
    {
        if (koPs.Live()?.Object is not { } show) return;
        if (show.FindAllBelow<Image>().FirstOrDefault(static image => image.Object.Name == "dim") is { } ground)
        {
            ground.Object.SetParent(show.Parent!);
            ground.Tween(Prop.Alpha, 0, .4f).After(.3f).WhenDone(ground.Object.Destroy);
        }
        show.Active = false;
    }

    IEnumerator WaitFightEnd()
    {
        yield return new WaitSeconds(2);
        fight.Live()?.ReturnToArena();
    }
}
