namespace Keepfall.Game;

/// <summary>The screen of the exploration.</summary>
public sealed class NewPveWidget : ZWidget<NewPveWidget>
{
    public NewPveTask? task;
    public NewPveMap? pveMap;
}
