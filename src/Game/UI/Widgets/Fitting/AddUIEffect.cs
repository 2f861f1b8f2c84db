namespace Keepfall.Game;

/// <summary>Plays an effect on its object whenever it is enabled.</summary>
public sealed class AddUIEffect : Component
{
    public string effectName = "";

    /// <summary>Added to the order in which the effect is drawn.</summary>
    public int layer;

    Particles? effect;

    protected override void OnEnable()
    {
        if (effectName.Length == 0) return;
        if (effect.Live() is null)
        {
            effect = ZResTool.ShowEffect(effectName, Object);
            if (layer != 0) Object.SetChildrenFXAddRendererLayer(layer);
        }
        effect?.Play();
    }
}
