namespace Keepfall.Game;

/// <summary>A boss's health in equal layers: the bar shows the top one. The coloured layers and the drain strip come with the boss.</summary>
[Placeholder("boss raid")]
public sealed class HealthBar : Component
{
    int hp, maxHp, maxHpPerLayer;

    public Slider layer = null!;

    /// <summary>The layers left.</summary>
    public Text count = null!;

    public Text? level;

    public void MyStart(int maxHp, int maxLayers, int lv)
    {
        maxHpPerLayer = Math.Max(1, maxHp / Math.Max(1, maxLayers));
        this.maxHp = maxHpPerLayer * maxLayers;
        hp = this.maxHp;
        level?.Text = $"{lv}";
        TakeDamage(0, lastHurt: false);
    }

    /// <param name="damage">Below 0 it heals.</param>
    public void TakeDamage(int damage, bool lastHurt)
    {
        if (hp == 0) return;
        hp = lastHurt ? 0 : Math.Clamp(hp - damage, 0, maxHp);
        var layers = (hp + maxHpPerLayer - 1) / maxHpPerLayer;
        layer.Part = hp == 0 ? 0 : (float)hp / maxHpPerLayer - (layers - 1);
        count.Text = $"X{layers}";
    }
}
