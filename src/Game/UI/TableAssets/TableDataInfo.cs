using DOzazuDezuded;

namespace Keepfall.Game;

/// <summary>
/// Brings one of the designers' typed tables into a template, with the scene objects that its cells name. The content build makes the table's file, see
/// "content/README.md".
/// </summary>
public sealed class TableDataInfo : Component
{
    public DataFile? file;

    /// <summary>What cells refer to, and the number of each.</summary>
    public List<SceneObject> sceneObjects = [];
    public List<int> sceneObjectIndexs = [];

    static TableDataInfo()
    {
        foreach (var type in (Type[])[typeof(SSceneObject), typeof(ArenaDynamicEffectType), typeof(ArenaTweenType)]) TypeRegistry.Add(type, null);
        foreach (var panel in GameCode.Types.Where(static type => type.IsSubclassOf(typeof(ArenaObjElement)))) TypeRegistry.Add(panel, null);
    }

    /// <summary>Null without a file.</summary>
    public Table? TableData => field ??= Load();

    /// <summary>The types that the table names, and then the table.</summary>
    public static byte[] _SerializeData(Table table)
    {
        Dictionary<Type, short> ids = [];
        var payload = table._Serialize(ids);
        return [.. Serialize.PackTypes(ids), .. payload];
    }

    public static Table? _UnSerializeData(byte[] bytes)
    {
        if (bytes.Length == 0) return null;
        var position = 0;
        var types = Serialize.UnpackTypes(bytes, ref position);
        var table = new Table();
        table._UnSerialize(bytes[position..], types);
        return table;
    }

    /// <summary>Lets a cell find its object here.</summary>
    public void InitSSceneObject(SSceneObject cell) => (cell.GetSceneObjectFunc, cell.GetIndexFunc) = (GetSceneObjectByIndex, GetSceneObjectIndex);

    public int GetSceneObjectIndex(SceneObject? sceneObject) =>
        sceneObject is not null && sceneObjects.IndexOf(sceneObject) is >= 0 and var place ? sceneObjectIndexs[place] : SSceneObject.Nowhere;

    public SceneObject? GetSceneObjectByIndex(int index) =>
        index >= 0 && sceneObjectIndexs.IndexOf(index) is >= 0 and var place ? sceneObjects[place] : null;

    public void RegistorSceneObject(SceneObject sceneObject)
    {
        sceneObjectIndexs.Add(sceneObjectIndexs.DefaultIfEmpty().Max() + 1);
        sceneObjects.Add(sceneObject);
    }

    /// <summary>Drops the objects that no cell names any more, and then numbers the others anew.</summary>
    public void CollateTable()
    {
        if (TableData is not { } table) return;
        var cells = CellsOf(table).ToList();
        var named = cells.ConvertAll(static cell => cell.target);
        List<SceneObject> kept = [.. sceneObjects.Where(named.Contains).Distinct()];
        if (kept.Count == sceneObjects.Count) return;
        sceneObjects.Clear();
        sceneObjectIndexs.Clear();
        kept.ForEach(RegistorSceneObject);
        cells.ForEach(static cell => cell.ResetIndex());
    }

    static IEnumerable<SSceneObject> CellsOf(Table table) =>
        table.Columns.Where(static column => column.ElementType == typeof(SSceneObject))
            .SelectMany(column => table.Rows.Select(row => row[column].Value).OfType<SSceneObject>());

    Table? Load()
    {
        if (file is null || _UnSerializeData(file.Bytes.ToArray()) is not { } table) return null;
        foreach (var cell in CellsOf(table)) InitSSceneObject(cell);
        return table;
    }
}
