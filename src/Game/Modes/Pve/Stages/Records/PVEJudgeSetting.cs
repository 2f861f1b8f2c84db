namespace Keepfall.Game;

/// <summary>The rules of a stage: what wins it, and its steps. Its enemies are the <see cref="PVEEnemySetting"/>s below.</summary>
public sealed class PVEJudgeSetting : Component
{
    public PVEJudgeType PVEJudgeType;
    public string[] pveJudgeDatas = [];
    public JudgeStep[] judgeSteps = [];

    /// <summary>By step. Both lists may be shorter than that of the steps.</summary>
    public StepTitleShow[] stepTitleShows = [];
    public PVEStepMove[] pveStepMoves = [];

    /// <summary>The drawing order of the enemies, to which each adds its own.</summary>
    public int showBaseLayer;

    /// <summary>Seconds from the start of the fight to the first step.</summary>
    public float startRunTime;

    /// <summary>Factors by difficulty: how fast new enemies come, their rate of attacks and of skills, and how fast the player merges skills.</summary>
    public float[] recoverEnemySpeeds = [], normalAttackSpeeds = [], skillCDSpeeds = [], skillMargeSpeeds = [];

    /// <summary>By difficulty, factors of the health and damage of all enemies.</summary>
    public float[] healthRates = [], damageRates = [];

    /// <summary>By difficulty, how much further the enemies' attacks reach, in world units.</summary>
    public float[] boomRangeAdds = [];

    /// <summary>Areas that act from the beginning.</summary>
    public StageArea[] areas = [];

    /// <summary>Further units that the stage needs.</summary>
    public string[] otherRefTemplateID = [];
}
