namespace Keepfall.Game;

/// <summary>The hero's energy: the whole points, and how the next one grows.</summary>
public sealed class GWEnergyController : Component
{
    float _max;
    int lastWhole = -1;

    public Label energyShowNumText = null!, maxEnergyTextUGUI = null!;

    /// <summary>The exact value, and the whole points.</summary>
    public Image energySlider1 = null!, energySlider2 = null!;

    /// <summary>The line between two points, and the holder of its copies.</summary>
    public SceneObject blackImage = null!, Blacks = null!;

    /// <summary>Glows while the bar is full.</summary>
    public SceneObject energyEff = null!;

    /// <summary>Shines at the end of the exact value.</summary>
    public UiRect whiteLight = null!;

    public Particles doubleEnergyEff = null!;

    float Length => energySlider2.Rect.Size.X;

    public void OnEnergyChange(float value, float max, Dictionary<int, SkillItem> skillItems)
    {
        if (max <= 0) return;
        if (_max != max) Divide(max);
        energySlider1.FillAmount = value / max;
        whiteLight.AnchoredPosition = new(Length * value / max, 0);
        var whole = (int)value;
        if (whole != lastWhole) ShowWhole(whole);
        var isFull = value >= max && Object.ActiveInScene;
        energyEff.SetActiveWithCheck(isFull);
        whiteLight.Object.SetActiveWithCheck(!isFull);
        foreach (var button in skillItems.Values)
        {
            button.SetShaking(isFull);
            button.SetMaterial(whole);
        }
    }

    void ShowWhole(int whole)
    {
        energySlider2.StopTweens();
        if (whole > lastWhole && lastWhole >= 0) energySlider2.Tween(Prop.Fill, whole / _max, .8f).With(Ease.ElasticOut);
        else energySlider2.FillAmount = whole / _max;
        energyShowNumText.Text = HudNumbers.Whole(whole);
        lastWhole = whole;
    }

    void Divide(float max)
    {
        _max = max;
        lastWhole = -1;
        var points = (int)max;
        maxEnergyTextUGUI.Text = HudNumbers.Whole(points);
        // The bar's own outline ends the last point.
        Blacks.ResetChildrenCount(Math.Max(0, points - 1), () => blackImage.Copy(Blacks));
        for (var i = 1; i < points; i++)
        {
            var line = Blacks.Child(i - 1);
            line.Active = true;
            line.Rect.AnchoredPosition = new(Length * i / points, 0);
        }
    }
}
