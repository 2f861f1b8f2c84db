namespace Keepfall.Game;

/// <summary>Plays an effect on its object at the start.</summary>
public sealed class ShowEffect : Component
{
    public string effectName = "";

    /// <summary>Added to the order in which the effect is drawn; -1 leaves it.</summary>
    public int layer = -1;

    protected override void OnStart()
    {
        ZResTool.ShowEffect(effectName, Object);
        if (layer != -1) Object.SetChildrenFXAddRendererLayer(layer);
    }
}
