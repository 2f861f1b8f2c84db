using System.Collections;

namespace Keepfall.Game;

/// <summary>How a castle part is built in a fight: its cells on the grid, and its unit.</summary>
public sealed class NFCastleItemConfig
{
    const int Flying = 3;
    const int Equipment = 6;

    /// <summary>Whether the fight is a castle challenge. There, heights are rounded down to an even number of rows, and cells above that are dropped.</summary>
    public static bool CastleUse => NFFight.current?.fightDataStruct?.otherData.ContainsKey("castleCoreData") == true;

    public static Dictionary<int, NFCastleItemConfig> _configs = [];
    public static Dictionary<string, NFCastleItemConfig> _configsByTemplateId = [];

    public readonly int castleID;
    public readonly Hashtable castleHS;

    /// <summary>0 a wall, 1 a machine, each with cells of its own; 2 a machine, 3 a stage, each attached to a wall.</summary>
    public readonly int fightType;
    public readonly (int X, int Y, int Kind)[] cellKVPs_pvp;
    public readonly (int X, int Y, int Kind)[] cellKVPs_castle;
    public readonly bool canFly;
    public readonly bool isEquip;

    /// <summary>1 leans on the part in the next column, 2 on the one in the previous column, 0 on neither.</summary>
    public readonly int follow;

    /// <summary>The template id of the part's unit.</summary>
    public readonly string servantName;
    public readonly int width;
    public readonly int height_pvp;
    public readonly int height_castle;

    public NFCastleItemConfig(Hashtable row)
    {
        castleHS = row;
        castleID = row.GetVal("id", 0);
        fightType = row.GetVal("fighttype", 0);
        canFly = row.GetVal("type", 0) == Flying;
        follow = row.GetVal("follow", 0);
        servantName = row.GetVal("fightid", "");
        cellKVPs_pvp = Array.ConvertAll(row.GetVal("cells", "").Split(';'), text => ZMethodTool.Split(text, ',', 0) is [var x, var y, var kind, ..]
            ? (x, y, kind)
            : throw new FormatException($"castle part {castleID}: a cell is x,y,kind, not \"{text}\""));
        isEquip = Array.Exists(cellKVPs_pvp, cell => cell.Kind == Equipment);
        width = cellKVPs_pvp.Max(cell => cell.X) + 1;
        height_pvp = cellKVPs_pvp.Max(cell => cell.Y) + 1;
        height_castle = height_pvp / 2 * 2;
        cellKVPs_castle = Array.FindAll(cellKVPs_pvp, cell => cell.Y < height_castle);
        if (GamePara.CheckNFConfigType(servantName) is not (NFAssetType.Servants or NFAssetType.Stages))
            throw new FormatException($"错误的类型:{fightType}  castleID{castleID}");
    }

    public int width_pvp => width;

    public int width_castle => width;

    public (int X, int Y, int Kind)[] cellKVPs => CastleUse ? cellKVPs_castle : cellKVPs_pvp;

    public int height => CastleUse ? height_castle : height_pvp;

    /// <summary>Whether it takes cells of its own instead of hanging on a wall.</summary>
    public bool isPageUnit => fightType is not (2 or 3);

    /// <summary>Loads the table of castle parts.</summary>
    public static void InitConfig(Dictionary<int, Hashtable> castle_parts)
    {
        foreach (var (id, row) in castle_parts)
        {
            var item = new NFCastleItemConfig(row);
            _configs[id] = item;
            _configsByTemplateId[item.servantName] = item;
        }
    }

    public static NFCastleItemConfig? GetConfig(int castleID, bool canNull = false) =>
        _configs.GetValueOrDefault(castleID) ?? (canNull ? null : throw new KeyNotFoundException("不存在的城堡组件 id:" + castleID));

    /// <summary>The part that a unit of that kind belongs to.</summary>
    public static NFCastleItemConfig? GetConfigByTemplateId(string templateId, bool canNull = false) =>
        _configsByTemplateId.GetValueOrDefault(templateId) ?? (canNull ? null : throw new KeyNotFoundException("不存在的城堡组件 prefabId:" + templateId));

    /// <summary>Stores the part's cells on the unit as "&lt;Cells&gt;", for its trees.</summary>
    public void SetTargetUnitCells(NFHarmableUnit _target) =>
        _target.CreateOrSetP<NFCL_CustomObj, object?>("<Cells>", cellKVPs.Select(cell => (cell.X, cell.Y)).ToList());

    /// <summary>Whether the part has a cell in column <paramref name="_x"/> below row <paramref name="_y"/>.</summary>
    public bool GetHasOffsetCells(int _x, int _y) => Array.Exists(cellKVPs, cell => cell.X == _x && cell.Y < _y);
}
