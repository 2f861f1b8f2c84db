namespace Keepfall.Game;

/// <summary>Says for a second what happens to a thing on the map.</summary>
public sealed class NewPveCaiJiZhong : Component
{
    public const float TIME = 1;

    public Image slider = null!;
    public Label currentText = null!;

    protected override void OnStart()
    {
        slider.FillAmount = 0;
        slider.Tween(Prop.Fill, 1, TIME).With(Ease.Linear);
        Object.Destroy(TIME);
    }
}
