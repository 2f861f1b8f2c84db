using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>
/// The practice fight's list of things to try out. It comes until it was finished once, but not to who tries out his cards, and whenever a task asks for it.
/// </summary>
public sealed class PracticeList : Component
{
    /// <summary>The "type" of tasks that ask for the list.</summary>
    const int TaskType = 1;

    const int NormalAttack = 4;

    /// <summary>The missions, in the order of the texts.</summary>
    const int Hit = 0, Cast = 1, Jump = 2, Break = 3;

    public Label[] missionTexts = [];
    public string[] missions = [];
    public int[] maxMissionTimes = [];
    public SceneObject[] ticks = [];

    /// <summary>Covers the fight when all is done. A click on it leaves.</summary>
    public Button done = null!;

    BeginnerMission? mission;
    NFTeam? opponents;
    int broken;

    public static bool IsWanted => GameWidget.FightType == GamePara.FIGHT_TYPE_SINGLE && !GameWidget.IsSpectating
        && (Player.HasTaskToReport(TaskType)
            || GamePara.currentExerciseBattleType == GamePara.ExerciseBattleType.正常训练 && !JRedPointTools.GetBool(nameof(PracticeList)));

    public void Begin(NFRole hero)
    {
        mission = new(missionTexts, missions, maxMissionTimes);
        mission.Completed += Complete;
        mission.RefreshUI();
        opponents = hero.team!.other;
        // While the key is held, the order is given in every frame.
        hero.OnJump += () => Count(Jump, hero.trans?.IsGround() == true ? 1 : 0);
        hero.OnUseSkill += used => Count(Cast, used.skillInfo is { category: not NormalAttack } ? 1 : 0);
        hero.GetInfo()!.OnBaseAttackUnit += hit => Count(Hit, hit.target?.unit is NFRole target && target.team == opponents ? 1 : 0);
    }

    protected override void OnWake() => done.Clicked += () => GameWidget.instance?.OnClickExitBtn();

    protected override void OnFrame()
    {
        if (opponents is not { castleDestroyCount: var count } || count == broken) return;
        Count(Break, count - broken);
        broken = count;
    }

    void Count(int goal, int number)
    {
        if (number <= 0 || Destroyed) return;
        mission!.RefreshByIndex(goal, number);
        for (var i = 0; i < ticks.Length; i++) ticks[i].Active = mission.IsDone(i);
    }

    void Complete()
    {
        done.Object.Active = true;
        JRedPointTools.SetBool(nameof(PracticeList), true);
        Player.SendTaskToServer_Daily(TaskType);
        Player.SendTaskToServer_Main(TaskType);
    }
}
