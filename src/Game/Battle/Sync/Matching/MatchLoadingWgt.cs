/*
 * Introduces the two fighters, then loads the fight. LoadTask fills the cards, plays the versus
 * animation and only then starts LoadingConfig.LoadFight, whose closing callback runs InGameWidget
 * to slide the cards out and close the screen. Meanwhile the player's bar follows request, and
 * ReadyProgressCB moves the opponent's. ZUserData.fightData and LoadingWidget.LEVEL_NAME must be
 * set before Open.
 */
using System.Collections;
using System.Diagnostics;
using System.Numerics;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>The versus screen, shown while a fight loads.</summary>
public sealed class MatchLoadingWgt : ZWidget<MatchLoadingWgt>
{
    /// <summary>
    /// Must cover the longest exit tween: the cards take up to .3 s, and the fields .15 s delay
    /// plus .2 s fade, which makes .35 s. A longer tween would be cut off by Close.
    /// </summary>
    const float AnimateOutTime = .35f;

    readonly Stopwatch t = Stopwatch.StartNew();
    readonly MyLoadAsync request = new();
    int myUserId, otherUserId, lastProgress;

    /// <summary>The player's card and the opponent's.</summary>
    public PlayerTemp p1_1 = null!, p1_2 = null!;

    /// <summary>The normal versus animation, and the one for a stronger opponent. Each plays when it is activated.</summary>
    public SceneObject vs1 = null!, vs2 = null!;

    /// <summary>The two fields.</summary>
    public CanvasGroup bg = null!;

    /// <summary>What shakes when the letters land.</summary>
    public UiRect stage = null!;

    public override void Open()
    {
        base.Open();
        ZUITool.instance?.CloseWaitingMask();
        ZUITool.instance?.HiddenStatusMask();
        ZSoundTool.PlaySound("Match_Start");
        FightServices.Release();
        // Routines of an earlier Open would go on writing to the same cards.
        StopRoutines();
        StartRoutine(LoadTask());
        StartRoutine(WaitPlaySound());
    }

    /// <param name="data">The loading percent by user id.</param>
    public void ReadyProgressCB(int code, object? data)
    {
        if (!this.IsLive() || code != 0 || data is not Hashtable percents) return;
        var player = ZUserData.instance!;
        var shown = percents.GetVal(otherUserId, 0);
        if (player.isReplay || player.isQuickly || player.isWatch) shown = 100;
        // A computer opponent seems to load like a person, a little ahead.
        else if (player.fightData!.npcIds.Contains(otherUserId))
            shown = player.fightType is FIGHT_TYPE_1V1 or FIGHT_TYPE_DEADBALL or FIGHT_TYPE_TROPHY or "npc"
                ? Math.Clamp(percents.GetVal(myUserId, 0) + Rng.Range(0, 5), lastProgress, 100)
                : 100;
        // Kept as the lower bound for a computer opponent, so its bar doesn't run backwards: own
        // progress 40 plus a draw of 3 shows 43, and a later 40 plus 1 still shows 43.
        lastProgress = shown;
        p1_2.SetProgress(shown);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        LoadingWidget.ReportLoad(nameof(MatchLoadingWgt), t, request);
    }

    IEnumerator LoadTask()
    {
        var player = ZUserData.instance!;
        var data = player.fightData!;
        myUserId = player.GetMyFightUserId();
        // Gives 0 when there is no other user; LoadCard then finds nobody, hides the card and
        // counts no levels.
        otherUserId = data.users.Keys.LastOrDefault(id => id != myUserId);
        var ownLevels = LoadCard(p1_1, data, myUserId);
        var lead = LoadCard(p1_2, data, otherUserId) - ownLevels;
        // Other fight types keep the value that IsPeakedness already has, and it still picks the
        // animation and the delay below.
        if (player.fightType == FIGHT_TYPE_1V1) player.IsPeakedness = lead >= MATCH_SHOW_STRONGER_LEVEL;

        ZSoundTool.PlaySound("Mate_VS");
        (player.IsPeakedness ? vs2 : vs1).Active = true;
        // The shake should fall on the landing of the letters, so each animation has its own
        // delay.
        yield return new WaitSeconds(player.IsPeakedness ? .9f : .6f);
        yield return stage.Shake(Prop.Anchored, new Vector2(10), .1f, count: 5);

        // Started without being awaited, so that the loop below can move the player's own bar
        // while the load runs.
        StartRoutine(LoadingConfig.LoadFight(request, this, LoadingWidget.LEVEL_NAME, ReadyProgressCB, () => StartRoutine(InGameWidget())));
        for (; !request.isDone; p1_1.SetProgress((int)MathF.Round(request.progress * 100))) yield return null;
    }

    static IEnumerator WaitPlaySound()
    {
        yield return new WaitSeconds(3);
        if (ZUITool.GetCurrentHeroSound("hero_matched") is { Length: > 0 } line) ZSoundTool.PlayHeroSound(line, type: ZSoundTool.SoundType.ui);
    }

    /// <summary>Returns the sum of the user's hero and castle levels.</summary>
    static int LoadCard(PlayerTemp card, FightDataStruct data, int userId)
    {
        card.Object.Active = data.users.TryGetValue(userId, out var user);
        if (user is null) return 0;
        card.Load(user, data.formations[userId]);
        card.Animate();
        // A user who is found must also have a formation, or the lookup throws. Hero level 12 and
        // a castle of level 8 on the user's side return 20.
        return data.formations[userId].rolelv + (user.team == FightDataStruct.UserData.LeftTeam ? data.castleL : data.castleR).level;
    }

    IEnumerator InGameWidget()
    {
        p1_1.PlayBackAnim();
        p1_2.PlayBackAnim();
        vs1.Active = vs2.Active = false;
        bg.Tween(Prop.GroupAlpha, 0, .2f).After(.15f);
        yield return new WaitSeconds(AnimateOutTime);
        Close();
        ZUITool.instance?.UnLoadAllUi();
    }
}
