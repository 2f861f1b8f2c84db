namespace Keepfall.Game;

/// <summary>The progress bar of a part that waits and then acts.</summary>
public sealed class NFActionMountCastleActionIntervalSlider : ActionIntervalBar
{
    public string currentValueStr = "", maxValueStr = "";

    protected override void Begin() => AddBar(Source<float>(maxValueStr), Source<float>(currentValueStr));
}
