namespace Keepfall.Game;

/// <summary>Something on the map that can be tapped.</summary>
public abstract class PveItemBase : PvePosBase
{
    static readonly Dictionary<string, PveModel> MODELS = [];

    public string modelId = "", id = "";

    PveModel? _model;
    GridPos[]? _posList;

    /// <summary>Sets the model for a program without the game's assets.</summary>
    internal void SetModel(PveModel model) => _model = model;

    public PveModel GetModel()
    {
        if (_model is not null) return _model;
        if (!MODELS.TryGetValue(modelId, out var model)) MODELS[modelId] = model = Assets.Load<PveModelSo>("newpve", "model", modelId).model;
        return _model = model;
    }

    /// <summary>The cells that it covers. One of an even width reaches a cell further to the left, one of an even height further down.</summary>
    public GridPos[] GetGridPosList() => _posList ??= [.. Covered(pos, GetModel().gridCount)];

    /// <summary>Whether one of the cells next to it is among those.</summary>
    public bool IsBeside(ICollection<GridPos> cells) =>
        GetGridPosList().Any(cell => AStarFindPath.CONNECTED_DIRECTED.Any(step => cells.Contains(cell + step)));

    static IEnumerable<GridPos> Covered(GridPos pos, GridPos count)
    {
        for (var x = 0; x < count.X; x++)
            for (var y = 0; y < count.Y; y++)
                yield return pos + new GridPos(x, y) - count / 2;
    }

    public override void CloneFrom(PvePosBase target)
    {
        base.CloneFrom(target);
        if (target is PveItemBase item) (modelId, id) = (item.modelId, item.id);
    }

    public override string ToString() => $"{base.ToString()}\nmodelId:{modelId}\nid:{id}";
}
