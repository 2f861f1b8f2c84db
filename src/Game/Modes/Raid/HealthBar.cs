namespace Keepfall.Game;

/// <summary>A boss's health in equal layers that lie on each other. The top one shrinks, and a drain strip sinks after it.</summary>
public sealed class HealthBar : Component
{
    /// <summary>Seconds for which the empty bar stays.</summary>
    const float EmptyTime = .2f;

    /// <summary>The layer below, the drain strip and the top layer.</summary>
    public Image curIn = null!, middle = null!, curOut = null!;

    /// <summary>The colours of the layers, in turn from the first.</summary>
    public Sprite[] sprites = [];

    /// <summary>Layers a second that the drain strip sinks.</summary>
    public float hurtSpeed = .5f;

    /// <summary>The layers left.</summary>
    public Text count = null!;

    public Text? level;

    /// <summary>The number of hit points in a full layer, and in the top one.</summary>
    int maxHpPerLayer, hpPerLayer;
    int maxLayers, leftLayers;

    /// <summary>Of the layer below.</summary>
    int spriteIndex;
    bool isReadyDestroyed;

    /// <summary>Raised for each layer that is used up.</summary>
    public event QelEvent? OnLayerReduce;

    public void MyStart(int maxHp, int maxLayers, int lv)
    {
        this.maxLayers = leftLayers = maxLayers;
        maxHpPerLayer = hpPerLayer = maxLayers == 0 ? 0 : maxHp / maxLayers;
        spriteIndex = 1;
        level?.Text = $"{lv}";
        ShowLayers(drain: 1);
    }

    /// <param name="damage">Below 0 it heals.</param>
    /// <param name="lastHurt">The boss is dead, whatever the numbers say.</param>
    public void TakeDamage(int damage, bool lastHurt)
    {
        if (isReadyDestroyed) return;
        hpPerLayer -= damage;
        if (damage < 1) Heal();
        else Hurt(lastHurt);
    }

    protected override void OnFrame()
    {
        curOut.FillAmount = hpPerLayer < 1 ? 0 : (float)hpPerLayer / maxHpPerLayer;
        middle.FillAmount = MathF.Max(curOut.FillAmount, middle.FillAmount - hurtSpeed * Time.Delta);
        if (!isReadyDestroyed || middle.FillAmount > 0) return;
        count.Text = "X0";
        Object.Destroy(EmptyTime);
        Enabled = false;
    }

    void Hurt(bool isLast)
    {
        while (hpPerLayer < 0 && leftLayers > 1)
        {
            hpPerLayer += maxHpPerLayer;
            leftLayers--;
            spriteIndex = (spriteIndex + 1) % sprites.Length;
            ShowLayers(drain: 1);
            OnLayerReduce?.Invoke();
        }
        if (!isLast && (leftLayers > 1 || hpPerLayer >= 1)) return;
        hpPerLayer = 0;
        hurtSpeed *= 2;
        isReadyDestroyed = true;
    }

    void Heal()
    {
        while (hpPerLayer > maxHpPerLayer && leftLayers < maxLayers)
        {
            hpPerLayer -= maxHpPerLayer;
            leftLayers++;
            spriteIndex = (spriteIndex + sprites.Length - 1) % sprites.Length;
            ShowLayers((float)hpPerLayer / maxHpPerLayer);
        }
        hpPerLayer = Math.Min(hpPerLayer, maxHpPerLayer);
    }

    void ShowLayers(float drain)
    {
        curIn.Sprite = sprites[spriteIndex];
        curOut.Sprite = sprites[(spriteIndex + sprites.Length - 1) % sprites.Length];
        curIn.Object.Active = leftLayers > 1;
        middle.FillAmount = drain;
        count.Text = $"X{leftLayers}";
    }
}
