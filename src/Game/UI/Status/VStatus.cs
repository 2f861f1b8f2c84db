namespace Keepfall.Game;

/// <summary>A look of a view: the setters that make it.</summary>
public sealed class VStatus : ViewRecord
{
    public List<VControlBase> controls = [];

    public void Apply()
    {
        foreach (var control in controls) control.Apply();
    }
}
