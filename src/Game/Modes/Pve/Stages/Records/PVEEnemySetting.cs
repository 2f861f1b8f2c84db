namespace Keepfall.Game;

/// <summary>An enemy of a stage, which comes at the place of its object. The object's name is the one that the rules of the stage use.</summary>
public sealed class PVEEnemySetting : Component
{
    public EnemyType EnemyType;

    /// <summary>Added to the <see cref="PVEJudgeSetting.showBaseLayer"/>.</summary>
    public int showEnemyLayer;
    public bool isBoss;

    /// <summary>How much larger than usual it is, as a share.</summary>
    public float addSizeRate;

    /// <summary>0: appears in its place; 1: leaps in; 2: comes in on a straight way.</summary>
    public int entranceType;

    /// <summary>Levels above that of the stage.</summary>
    public int startLevel;

    /// <summary>Its skills, and for each the level and the seconds before and after the shot.</summary>
    public int[] skills = [], skillLvs = [];
    public float[] skillFrontShakes = [], skillRearShake = [];

    /// <summary>By step.</summary>
    public PVEEnemyStepUpStruct[] pveEnemyStepUpDatas = [];

    public FarmType FarmType;

    /// <summary>The group to which it belongs.</summary>
    public string farmZone = "";

    /// <summary>How far from its place it may come, in world units.</summary>
    public float createRange;

    /// <summary>While so many are alive, no more come.</summary>
    public FarmCheckCountType FarmCheckCountType;
    public int createMaxCount;

    /// <summary>Each wave is a level higher, up to a limit.</summary>
    public bool canLvUp;
    public int canLvUpMaxLevel;

    /// <summary>Brings the next wave forward, after some seconds.</summary>
    public FarmImmediateType FarmImmediateType;
    public string[] immediateTypeData = [];
    public float immediatelyWaitTime;

    public FarmWaveRunStepType farmWaveRunStepType;
    public string[] farmWaveRunStepDatas = [];

    public FarmWaveType FarmWaveType;
    public int farmWaveCount, farmWaveEveryCount = 1;

    /// <summary>Seconds to the first wave, from one to the next, and between the enemies of one.</summary>
    public float farmWaveStartTime, nextFarmWaveWaitTime, farmWaveNextEnemyWaitTime;

    /// <summary>The notice with which an enemy's trees call others, and how many come then.</summary>
    public string eventTag = "";
    public int eventCreateCount;

    /// <summary>One comes by itself so many seconds after the enemy's steps have begun.</summary>
    public bool eventStartCreateOne;
    public float eventStartCreateTime;

    /// <summary>Draws an enemy in the order of its stage.</summary>
    public void UpdateShowLayer(SceneObject enemy)
    {
        if (Object.FindAbove<PVEJudgeSetting>() is not { } stage) return;
        foreach (var visual in enemy.FindAllBelow<Visual>()) visual.Order = stage.showBaseLayer + showEnemyLayer;
    }
}
