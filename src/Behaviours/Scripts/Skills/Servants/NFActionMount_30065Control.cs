using System.Numerics;

namespace Keepfall.Game;

/// <summary>The puffer swells and blushes with the health that it has lost.</summary>
public sealed class NFActionMount_30065Control : UnitScript<NFHarmableUnit>
{
    /// <summary>Below this share of its health it swells no further.</summary>
    const float LeastShare = .15f;

    /// <summary>What its scale would gain if it lost all of its health.</summary>
    const float Swell = .6f;

    AddColorControl ac = null!;
    Action? removeSizeChange;

    /// <summary>The colours added at the start and after a hit. Their red is ignored: it is the share of the health that is lost.</summary>
    public Color initColor = Color.Black, changeColor = Color.Black;

    protected override void Wake()
    {
        ac = Get<AddColorControl>()!;
        unit.OnHarm += MyHarm;
    }

    protected override void Begin()
    {
        Transform.LocalScale = Vector3.One;
        SetColor(initColor, 0);
    }

    void MyHarm(NFHarmEvent e)
    {
        if (e.value <= 0) return;
        // The hit hasn't lowered the health yet.
        var lost = 1 - MathF.Max(unit.hp / unit.maxHp, LeastShare);
        SetColor(changeColor, lost);
        removeSizeChange?.Invoke();
        removeSizeChange = Raise(unit, NFUnit.StatusType.UNITSCALE, lost * Swell);
    }

    /// <summary>The colour is added: multiplied, a red of 0 would turn the fish green.</summary>
    void SetColor(Color color, float rate) => ac.BackColor = new(rate, color.G, color.B, color.A);
}
