namespace Keepfall.Game;

/// <summary>Builds castle parts during the fight, without the castle editor.</summary>
public sealed class NFAutoAddCastleManager : PymSingleton<NFAutoAddCastleManager>
{
    /// <summary>The layer of stages, in front of that of a duel's.</summary>
    const int StageLayer = -14700, PluginStageLayer = -14500;

    const string SteppingStone = "YP_Stage503";

    /// <summary>Builds a part with its main cell at x, y. False when it doesn't fit there.</summary>
    /// <param name="ignoreCheck">Leaves the check to the building itself.</param>
    public bool CreateCastle(TeamType teamType, int x, int y, int castleID, int level, bool ignoreCheck) =>
        TryGetCreateData(teamType, x, y, castleID, level, ignoreCheck) is { } data && CreateCastleByCreateData(data);

    /// <summary>What a part needs to be built; null when it doesn't fit.</summary>
    public CreateData? TryGetCreateData(TeamType teamType, int x, int y, int castleID, int level, bool ignoreCheck)
    {
        if (CastleOf(teamType) is not { } castle) return null;
        if (!ignoreCheck && (PartOf(castleID) is not { } part || !castle.CheckCanSet(x, y, part))) return null;
        return new(teamType, x, y, NFUnit.GetID(), NFFight.current!.clientId, castleID, level);
    }

    public bool CreateCastleByCreateData(CreateData createData)
    {
        var (x, y) = (createData.x, createData.y);
        if (CastleOf(createData.teamType) is not { } castle || PartOf(createData.castleID) is not { } part) return false;
        foreach (var (dx, dy, _) in part.cellKVPs) castle.PageAt(x + dx, y + dy)?.UpdateType();
        if (!castle.CheckCanSet(x, y, part)) return false;

        var skin = ZUserData.instance?.GetCastComInfo(createData.castleID, canNull: true).GetVal("skin", 0) ?? 0;
        if (castle.CreateUnit(x, y, part, createData.id, skin, hasTemp: true) is not { } unit) return false;
        castle.SetTargetLayerAction(unit, LayerOf(part));
        if (!part.isPageUnit) castle.SetPluginPage(unit.GetInfo()!);
        else if (part.follow != 0)
            foreach (var (dx, dy, _) in part.cellKVPs) castle.PageAt(x + dx, y + dy)?.SetFollow();
        return true;
    }

    /// <summary>The cells where a part fits, by column.</summary>
    /// <param name="results">Gets as many as it has room for.</param>
    /// <returns>How many there are in it.</returns>
    public int CheckCanCreateCastle(TeamType teamType, int castleID, (int X, int Y)[] results)
    {
        if (CastleOf(teamType) is not { } castle || PartOf(castleID) is not { } part) return 0;
        var count = 0;
        for (var x = 0; x < LoadMap.NCWidth; x++)
            for (var y = 0; y < LoadMap.NCHeight && count < results.Length; y++)
                if (castle.CheckCanSet(x, y, part)) results[count++] = (x, y);
        return count;
    }

    static LoadMap? CastleOf(TeamType side) => side switch
    {
        TeamType.Left => NFMap.current?.loadL,
        TeamType.Right => NFMap.current?.loadR,
        _ => null,
    };

    /// <summary>Extensions can't be built by themselves.</summary>
    static NFCastleItemConfig? PartOf(int id) => NFCastleItemConfig.GetConfig(id, canNull: true) is { isEquip: false } part ? part : null;

    static int LayerOf(NFCastleItemConfig part) => GamePara.CheckNFConfigType(part.servantName) == NFAssetType.Servants ? LoadMap.ServantLayer
        : part.isPageUnit && part.servantName != SteppingStone ? StageLayer
        : PluginStageLayer;

    /// <param name="id">Of the unit to be.</param>
    public readonly record struct CreateData(TeamType teamType, int x, int y, int id, byte clientID, int castleID, int level);
}
