namespace Keepfall.Game;

/// <summary>A named visual state of a view, as a list of setters.</summary>
public sealed class VStatus : ViewRecord
{
    public List<VControlBase> controls = [];

    public void Apply()
    {
        foreach (var control in controls) control.Apply();
    }
}
