namespace Keepfall.Game;

/// <summary>The mist over what the hero hasn't uncovered.</summary>
public sealed class NewPveMapFog : FogMask
{
    bool[,] _data = new bool[0, 0];

    public override void Load(GridPos size)
    {
        base.Load(size);
        _data = new bool[size.X, size.Y];
    }

    /// <summary>Uncovers and covers cells so that they are as in the data, and lets the device remember it if any changed.</summary>
    /// <param name="anima">Lets holes open slowly.</param>
    public void UpdateData(bool[,] data, bool anima)
    {
        var changed = false;
        for (var x = 0; x < _data.GetLength(0); x++)
            for (var y = 0; y < _data.GetLength(1); y++)
            {
                if (_data[x, y] == data[x, y]) continue;
                _data[x, y] = data[x, y];
                SetPosAlpha0(x, y, anima, data[x, y]);
                changed = true;
            }
        if (!changed) return;
        if (!anima) ShowAtOnce();
        NewPveMapData.SaveUnlockFog();
    }
}
