namespace Keepfall.Game;

/// <summary>Names the health bar in a monster's template.</summary>
public sealed class AddDataScript : Component
{
    public SceneObject? hpSlider;
}
