namespace Keepfall.Game;

/// <summary>Tells code which object of a monster's template is its health bar.</summary>
public sealed class AddDataScript : Component
{
    public SceneObject? hpSlider;
}
