namespace Keepfall.Game;

/// <summary>The computer opponent: puts its parts on a hero and switches them on and off together. It starts when it is added.</summary>
public sealed class New1v1AI : Component
{
    /// <summary>Logs fissions and the choice of combos.</summary>
    public static bool showDebug;

    readonly List<AIPart> parts = [];

    [RunTime] public bool openAi { get; private set; }

    /// <summary>Lets the computer play a hero that a player would steer.</summary>
    /// <param name="level">The difficulty, 1 to 6; it counts only the first time.</param>
    public static New1v1AI TakeOver(NFRole hero, int level)
    {
        hero.isAI = true;
        hero.formation.nandu = level;
        if (hero.IsControlled) NFController.current!.canAutoAttack = false;
        var ai = hero.Object.GetOrAdd<New1v1AI>();
        if (!ai.openAi) ai.StartAI();
        return ai;
    }

    /// <summary>Lets the player steer again.</summary>
    public void GiveBack()
    {
        StopAI();
        Get<NFRole>()!.isAI = false;
        NFController.current!.canAutoAttack = true;
    }

    public void StartAI()
    {
        openAi = true;
        foreach (var part in parts) part.StartAI();
    }

    public void StopAI()
    {
        openAi = false;
        foreach (var part in parts) part.StopAI();
    }

    protected override void OnWake()
    {
        var hero = Get<NFRole>()!;
        hero.AILevelOfDifficulty = new(hero.formation.nandu, hero.lv);
        Object.GetOrAdd<AIWeight>();
        parts.Add(Object.GetOrAdd<AIResponsePlayerSkills>());
        parts.Add(Object.GetOrAdd<AIMoveStrategy>());
        parts.Add(Object.GetOrAdd<ComboController>());
        if (NFFight.current?.fightType != GamePara.FIGHT_TYPE_NOVICE_FIRST) parts.Add(Object.GetOrAdd<AIFission>());
        parts.Add(Object.GetOrAdd<HighLevelAIBehaiviour>());
        StartAI();
    }
}
