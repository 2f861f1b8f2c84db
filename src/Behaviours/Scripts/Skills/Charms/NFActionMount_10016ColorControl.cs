namespace Keepfall.Game;

/// <summary>Takes the units out of "单位集合" and brightens them with a colour for the rest of their lives.</summary>
[Needs(Units)]
public sealed class NFActionMount_10016ColorControl : UnitScript
{
    const string Units = "单位集合";

    /// <summary>Added to the colours of a picture: black changes nothing.</summary>
    public Color initColor = Color.Black, changeColor = Color.Black;

    protected override void OnFrame()
    {
        if (!Life.Alive || Need<List<NFUnitInfo>>(Units) is not { } listed) return;
        for (var i = listed.Count - 1; i >= 0; i--)
        {
            if (listed[i].unit.Live() is not { } copy) continue;
            listed.RemoveAt(i);
            Tint(copy);
        }
    }

    static void SetColor(NFUnit? target, Color color)
    {
        if (target?.Get<AddColorControl>() is { } colors) colors.BackColor = color;
        else if (target?.Object.FindAllBelow<Visual>(inactiveToo: true).Find(static visual => visual is SkeletonVisual or SpriteVisual) is { } picture)
            picture.Material = new() { Added = color };
    }

    void Tint(NFUnit copy)
    {
        SetColor(copy, changeColor);
        copy.Life.OnEnd(() => SetColor(copy.Live(), initColor));
    }
}
