/*
 * Decides from the fallen enemies and the clocks whether a step is over and whether the stage is
 * won or lost. Run asks HasEnded before it waits for a frame, and IsWon and IsLost after that
 * frame's update. The rules keep their parameters as texts whose order depends on the type, and
 * Read turns them into values.
 */
namespace Keepfall.Game;

/// <summary>What ends the steps, and what wins or loses the stage.</summary>
public sealed partial class PveStage
{
    /// <summary>Nobody is left, and nobody will come.</summary>
    bool IsQuiet => enemies.AreBeaten && sources.TrueForAll(source => source.IsOver(step, rules.judgeSteps.Length - 1));

    /// <summary>
    /// HPLESSTHON compares with a share of the full health: 0.5 of 1000 ends the step below 500. An
    /// enemy that isn't found ends it only if one of that name has fallen, so one still to come
    /// doesn't.
    /// </summary>
    bool HasEnded(JudgeStep judged)
    {
        var datas = judged.pveJudegeStepDatas;
        return judged.PVEJudgeStepType switch
        {
            PVEJudgeStepType.KILL_ENEMY => enemies.Fallen(datas[0]) >= Read<int>(datas[1]),
            PVEJudgeStepType.HPLESSTHON => enemies.Find(datas[0]) is { } enemy ? enemy.hp < Read<float>(datas[1]) * enemy.maxHp : enemies.Fallen(datas[0]) > 0,
            PVEJudgeStepType.KILL_ZONE_ENEMY => enemies.FallenOfZone(datas[0]) >= Read<int>(datas[1]),
            PVEJudgeStepType.KILL_ZONE_ENEMY_OR_TIMEOVER => enemies.FallenOfZone(datas[0]) >= Read<int>(datas[1]) || stepSeconds >= Read<float>(datas[2]),
            PVEJudgeStepType.TIMEOVER => stepSeconds >= Read<float>(datas[0]),
            _ => true,
        };
    }

    /// <summary>
    /// PROTECT asks for the loss first, so a fall in the very frame in which the time runs out is
    /// no win.
    /// </summary>
    bool IsWon()
    {
        var datas = rules.pveJudgeDatas;
        return rules.PVEJudgeType switch
        {
            PVEJudgeType.KILL_BOSS => enemies.Fallen(datas[0]) > 0,
            PVEJudgeType.KILL_TARGETS => HaveFallen(datas[0], datas[1]),
            PVEJudgeType.PROTECT => !IsLost() && (seconds >= Read<float>(datas[1]) || IsQuiet),
            PVEJudgeType.HOLDON => seconds >= Read<float>(datas[0]) || IsQuiet,
            PVEJudgeType.ARRIVESTEP => step >= Read<int>(datas[0]) && stepSeconds >= Read<float>(datas[1]) && !moves && HaveFallen(datas[2], datas[3]),
            _ => false,
        };

        // Names and counts pair up by position, and a surplus in the longer list is ignored.
        bool HaveFallen(string names, string counts) =>
            Read<List<string>>(names).Zip(Read<List<int>>(counts)).All(target => enemies.Fallen(target.First) >= target.Second);
    }

    /// <summary>It can't be won any more.</summary>
    bool IsLost() => rules.PVEJudgeType == PVEJudgeType.PROTECT && enemies.Fallen(rules.pveJudgeDatas[0]) > 0;

    static T Read<T>(string parameter) => StageText.Read<T>(parameter);
}
