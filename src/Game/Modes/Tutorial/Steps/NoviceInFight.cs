using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// In a beginner's duels against residents, starts the guides to the gate gun, at its first shot at his side, and to the flying pig, as it appears.
/// </summary>
public sealed class NoviceInFight : Component
{
    const string GunShot = "JS_10005", PigTag = "飞猪";

    /// <summary>Duels with lessons of their own, by the wins before them.</summary>
    static readonly int[] busyDuels = [0, 1, 6];

    const int MostPoints = 500, DuelsBeforePig = 3;

    bool _isShowing;

    static int Count(string what) => ZUserData.instance!.userInfo.GetVal(what, 0);

    static bool Wants(int guide) => !Novice.GetGuideIDList().Contains(guide);

    /// <summary>The pig comes from behind the clock.</summary>
    static bool IsInTheOpen(GuideTarget pig) =>
        pig.IsInSight && GameWidget.instance is { topTimeController: var clock } && !new GuideTarget(clock.Transform).Screen.Overlaps(pig.Screen);

    static bool IsBeginnersDuel() => ZUserData.instance is { userInfo: not null, isAllEnemyIsAI: true, fightType: GamePara.FIGHT_TYPE_1V1 }
        && Count("weiwang") <= MostPoints && !GameWidget.IsSpectating;

    protected override void OnStart() => this.StartQelTask(CheckGroundTips());

    protected override void OnDestroy() => NFArrowManager.current?.OnUnitStart -= OnArrowStart1;

    IEnumerator CheckGroundTips()
    {
        while (NFFight.current is not { showFinish: true }) yield return null;
        if (!IsBeginnersDuel()) yield break;
        if (Wants(Novice.castleGun) && !busyDuels.Contains(Count("win"))) NFArrowManager.current!.OnUnitStart += OnArrowStart1;
        if (!Wants(Novice.PIG) || Count("win") + Count("lose") < DuelsBeforePig) yield break;
        while (FindPig()?.heart is not { } pig || !IsInTheOpen(new(pig))) yield return null;
        Begin(Novice.PIG);
    }

    public static NFHarmableUnit? FindPig()
    {
        foreach (var unit in NFFight.current!.teamM.servants)
            if (unit.tags?.HasTag(PigTag) == true) return unit;
        return null;
    }

    void OnArrowStart1(NFArrow arrow)
    {
        if (arrow.templateId == GunShot && arrow.team != GameWidget.Hero?.team) Begin(Novice.castleGun);
    }

    void Begin(int guide)
    {
        if (_isShowing || !Novice.JudgeNoviceIsNotRunning() || GameWidget.Hero is not { death: false } || NFFight.current is not { fightEnd: false }) return;
        _isShowing = true;
        Novice.StartNovice(guide);
    }
}
