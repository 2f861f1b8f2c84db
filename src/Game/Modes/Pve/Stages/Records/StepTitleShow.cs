namespace Keepfall.Game;

/// <summary>The banner of a step.</summary>
[Authored]
public sealed class StepTitleShow
{
    public PVEStepShowType pVEStepShowType;
    public string[] datas = [];
    public string title = "";

    /// <summary>Seconds from the step's beginning to the banner, and how long it stays.</summary>
    public float titleStartTime, titleTime;

    /// <summary>Its colour as 0xRRGGBB; 0 for the usual one.</summary>
    public int colorInt;
}
