using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The opening scene of a training level, as its row of "challenge_novice" has it: each hero shows a move, and the pupil's says what there is to learn.
/// The level is then played with the taught cards alone. Without a row it does nothing.
/// </summary>
public sealed partial class NoviceInChallenge : Component
{
    /// <summary>Seconds for which a line stands once it has been typed: the last one, and the others.</summary>
    const float LastLine = 1, Line = 2;

    /// <summary>Share of his health that the opponent has at least when the player's turn comes.</summary>
    const float LeastHealth = .32f;

    const string CastlePlugin = "城堡插件", CastlePart = "城堡组件";

    Hashtable? data;
    NFRole playerRole = null!, aiRole = null!;
    bool isSkipped, isOver;

    /// <summary>What the trainer aims at in place of the player's hero.</summary>
    [RunTime] public NFHarmableUnit? aiAttackTarget;

    /// <summary>The scene of the running fight, if its level has one.</summary>
    public static NoviceInChallenge? Current => NFFight.current?.Get<NoviceInChallenge>() is { data: not null } scene ? scene : null;

    int Level => data.GetVal("id", 0);

    static GWDownUiController Bar => GameWidget.instance!.downUIController;

    static float Clock => NFFightSync.current?.startCountdown ?? 0;

    /// <summary>The taught cards that the pupil has.</summary>
    IEnumerable<NFSkillInfo> KeySkills => Cooldowns("playerskill_cd").Select(card => playerRole.GetSkillInfo((int)card[0], 0)).OfType<NFSkillInfo>();

    protected override void OnWake()
    {
        if (ZUserData.instance?.fightData is { type: GamePara.FIGHT_TYPE_TUTORIAL, tutorial.levelid: var level })
            data = GamePara.challenge_novice.GetValueOrDefault(level);
    }

    protected override void OnStart()
    {
        if (data is not null) StartRoutine(ChallengeNovice());
    }

    protected override void OnDestroy()
    {
        if (data is not null && !isOver) Novice.instance?.Close();
    }

    IEnumerator ChallengeNovice()
    {
        while (GameWidget.instance is null || NFFight.current!.allRoles.Find(static hero => hero.Get<ChallengeAI>() is not null) is null) yield return null;
        playerRole = NFController.current!.role!;
        aiRole = (NFRole)playerRole.team!.otherRoles.First!.Value;
        HoldFire();
        LeaveTaughtCards();
        AddBehaviour();
        while (NFFight.current is { startCloseMask: false }) yield return null;

        var overlay = Novice.instance!.Canvas;
        overlay.SetMask(true);
        overlay.ShowPassButton(() => isSkipped = true);
        var moves = StartRoutine(Move());
        var talk = StartRoutine(Talk());
        while (talk.Running && !isSkipped) yield return null;
        talk.Stop();
        moves.Stop();
        StartGame();
    }

    /// <summary>The heroes attack only when the scene says so, and the pupil never by himself. It hurts nobody, although the castles shoot.</summary>
    void HoldFire()
    {
        GameWidget.instance!.gameTopUI.LocalScale = Vector3.Zero;
        GameWidget.instance.exitBtn.Object.Active = false;
        TutorialLevelController.current!.OnChangeTime += Release;
        playerRole.AddPConver(NFUnit.StatusType.CANTATTACK, true);
        aiRole.AddPConver(NFUnit.StatusType.CANTATTACK, true);
        playerRole.lockHP = aiRole.lockHP = true;
        aiRole.Get<AIMoveStrategy>()!.StopIdleMove();
    }

    /// <summary>The ultimate and empty buttons stay away for the whole fight. The taught cards come back sooner.</summary>
    void LeaveTaughtCards()
    {
        foreach (var (hero, column) in (ReadOnlySpan<(NFRole, string)>)[(playerRole, "playerskill_cd"), (aiRole, "aiskill_cd")])
            foreach (var card in Cooldowns(column))
                hero.GetSkillInfo((int)card[0], 0)?.cd = card[1];
        playerRole.energyAddSpeed *= .5f;

        foreach (var button in Bar.SkillItems.Values)
        {
            button.isGuide = true;
            button.Object.Active = !SkillItem.IsEmpty(button.skillId);
        }
        Bar.HideBigSkillUI();
        playerRole.AddPConver(NFUnit.StatusType.ANGERRATE, 0f);
        Refresh();
    }

    /// <summary>Makes the taught cards ready.</summary>
    void Refresh()
    {
        foreach (var card in KeySkills) card.nowCdTime = 0;
    }

    IEnumerator Talk()
    {
        var lines = Texts("text");
        foreach (var (index, time) in Times("talk_time").Index())
        {
            while (Clock < time) yield return null;
            yield return Novice.AutoShowSpeak(lines[index], index == lines.Length - 1 ? LastLine : Line);
        }
    }

    IEnumerator Move()
    {
        var moves = Texts("action_text");
        foreach (var (index, time) in Times("action_time").Index())
        {
            var (caster, skill) = moves[index].Split(',') is ["ai", var his] ? (aiRole, his) : (playerRole, moves[index].Split(',')[1]);
            if (hintsAtDrag && caster == playerRole) yield return HintAtDrag(time);
            while (Clock < time) yield return null;
            if (caster.GetSkillInfo(int.Parse(skill), 0) is { } card) yield return Cast(caster, card);
            Refresh();
        }
    }

    IEnumerator Cast(NFRole caster, NFSkillInfo card)
    {
        caster.SetEnergy(Math.Max(caster.energy, card.cost));
        card.nowCdTime = 0;
        var charges = AISkillTool.IsStorageSkill(card.id);
        if (charges)
        {
            AISkillTool.BeginStorage(card, caster);
            yield return new WaitSeconds(card.maxStorageTime);
        }
        var target = AimOf(caster);
        if (charges) AISkillTool.EndStorage(card, card.maxStorageTime, target, caster);
        else caster.Attack(card, target);
    }

    /// <summary>The player's turn: the list of tasks opens.</summary>
    void StartGame()
    {
        isOver = true;
        Novice.instance!.Close();
        GameWidget.instance!.exitBtn.Object.Active = true;
        TutorialLevelController.current!.waitTime = 0;
        ZUITool.instance!.OpenWidget<TutorialLevelWidget>();
        ClearField(playerRole.team!);
        Refresh();
        playerRole.SetEnergy(Math.Max(playerRole.energy, KeySkills.Sum(static card => card.cost)));
        aiRole.hp = Math.Max(aiRole.hp, LeastHealth * aiRole.maxHp);
    }

    /// <summary>The list has been closed: the opponent fights, and hits count.</summary>
    void Release()
    {
        GameWidget.instance?.gameTopUI.LocalScale = Vector3.One;
        playerRole.lockHP = Level is Wall;
        aiRole.lockHP = Level is Wall or WindGuard or Lantern;
        aiRole.RemovePConver(NFUnit.StatusType.CANTATTACK, true);
        aiRole.Get<AIMoveStrategy>()!.StartIdleMove();
        aiRole.Get<ChallengeAI>()!.StartAttackAndSkill();
    }

    /// <summary>Takes away what the scene's moves have left of the pupil's cards.</summary>
    static void ClearField(NFTeam team)
    {
        var servants = team.servants.Where(static servant => servant.tags is not { } tags || !tags.HasTag(CastlePlugin) && !tags.HasTag(CastlePart));
        foreach (var unit in (NFUnit[])[.. team.rangeitems, .. team.arrows, .. servants]) unit.MyDestroy(NFDestroyEvent.OfItself(unit));
    }

    string[] Texts(string column) => data.GetVal(column, "")!.Split('|');

    float[] Times(string column) => ZMethodTool.Split(data.GetVal(column, ""), '|', 0f);

    /// <summary>Pairs of a card and its cool-down in seconds.</summary>
    IEnumerable<float[]> Cooldowns(string column) => Texts(column).Select(static pair => ZMethodTool.Split(pair, ',', 0f));
}
