namespace Keepfall.Game;

/// <summary>A step of a stage, which goes on until its condition holds.</summary>
[Authored]
public sealed class JudgeStep
{
    public PVEJudgeStepType PVEJudgeStepType;
    public string[] pveJudegeStepDatas = [];
}
