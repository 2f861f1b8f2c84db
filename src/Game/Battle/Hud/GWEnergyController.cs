/*
 * Draws energy as two overlaid fills, one exact and one in whole units, with dividers between the
 * units. Each change also passes the whole amount to the skill buttons; the dividers are rebuilt
 * only when the maximum changes.
 */
using System.Globalization;

namespace Keepfall.Game;

/// <summary>The hero's energy: what he has whole, and how the next one grows.</summary>
public sealed class GWEnergyController : Component
{
    readonly List<SceneObject> Blacks = [];
    float _max;

    public Text energyShowNumText = null!;
    public Text maxEnergyTextUGUI = null!;

    /// <summary>All of it.</summary>
    public Image energySlider1 = null!;

    /// <summary>The whole ones.</summary>
    public Image energySlider2 = null!;

    /// <summary>Stands between two.</summary>
    public Image blackImage = null!;

    public void OnEnergyChange(float value, float max, IEnumerable<SkillItem> skills)
    {
        if (_max != max) Divide(max);
        var whole = (int)value;
        // At 3.6 of 10 this bar fills to .36 and the next to .3, so the difference shows the
        // growing unit.
        energySlider1.FillAmount = value / max;
        energySlider2.FillAmount = whole / max;
        energyShowNumText.Text = whole.ToString(CultureInfo.InvariantCulture);
        foreach (var skill in skills) skill.SetMaterial(whole);
    }

    void Divide(float max)
    {
        _max = max;
        maxEnergyTextUGUI.Text = ((int)max).ToString(CultureInfo.InvariantCulture);
        foreach (var old in Blacks) old.Destroy();
        Blacks.Clear();
        var bar = energySlider1.Rect;
        // A maximum of 10 gives nine lines; on a bar 200 wide the third stands 60 from its left
        // edge.
        for (var i = 1; i < max; i++)
        {
            var line = blackImage.Object.Copy(Object);
            line.Index = blackImage.Object.Index + 1;
            // The template is switched off below, so copies made in a later rebuild would start
            // hidden.
            line.Active = true;
            line.Rect.AnchoredPosition = line.Rect.AnchoredPosition with { X = bar.OffsetMin.X + bar.Size.X * i / max };
            Blacks.Add(line);
        }
        blackImage.Object.Active = false;
    }
}
