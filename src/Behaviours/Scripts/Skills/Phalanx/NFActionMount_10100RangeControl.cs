namespace Keepfall.Game;

/// <summary>
/// A row of blocks, each shown while a servant stands for it. The trees create the servants on request and answer "Created"; each second that they
/// add with "addTime" rebuilds one lost block.
/// </summary>
[Needs("创建块数", "创建对应下标")]
public sealed class NFActionMount_10100RangeControl : UnitScript<NFRangeItem>
{
    /// <summary>Each has a box, a colour control, and a picture of its own or as its first child.</summary>
    SceneObject[] childModelTranses = [];

    /// <summary>By block, the record of its last servant.</summary>
    NFUnitInfo?[] servants = [];

    /// <summary>True while no creation request is pending.</summary>
    bool createOver;

    float allAddTime;

    protected override void Wake()
    {
        childModelTranses = [.. Object.FindAllSwitchedOn<NFActionMount_Flag>().Where(static flag => flag.tag == "10100").Select(static flag => flag.Object)];
        servants = new NFUnitInfo?[childModelTranses.Length];
    }

    protected override void Begin()
    {
        Array.Clear(servants);
        allAddTime = 0;
        foreach (var block in childModelTranses) Show(block, false);
        BeginCreate([.. Enumerable.Range(0, servants.Length)]);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "Created")
        {
            var (indexes, made) = (Need<List<int>>(tree, "同步下标集合")!, Need<List<NFUnitInfo>>(tree, "创建集合")!);
            for (var i = 0; i < Need<int>(tree, "总数"); i++)
                if (made[i] is { destroyed: false, unit: { } servant }) Place((NFServant)servant, indexes[i]);
            createOver = true;
        }
        else if (name == "addTime") allAddTime += Need<float>(tree, "续时间");
        else return;
        CheckTime();
    }

    protected override void Die(NFDestroyEvent? e)
    {
        foreach (var record in servants)
            if (record?.unit.Live() is { } servant) servant.MyDestroySync(NFDestroyEvent.OfItself(servant));
    }

    void BeginCreate(List<int> indexes)
    {
        createOver = false;
        unit.SetP("创建块数", indexes.Count);
        unit.SetP("创建对应下标", indexes);
    }

    void Place(NFServant servant, int index)
    {
        var block = childModelTranses[index];
        var (box, model) = (servant.Get<BoxShape>()!, block.Get<BoxShape>()!);
        servant.Get<NFActionMount_10100FlashWhite>()!.addColorControl = block.Get<AddColorControl>();
        servant.PlaceAt(block.Transform.Position);
        box.Offset = model.Offset;
        box.Size = model.Size;
        servants[index] = servant.GetInfo();
        While(servant, () => Show(block, true), () => Show(block, false));
    }

    /// <summary>Switches the block's own picture, or the object that holds its pictures.</summary>
    static void Show(SceneObject block, bool on)
    {
        if (!block.IsLive()) return;
        if (block.Get<SpriteVisual>() is { } picture) picture.Enabled = on;
        else block.Child(0).Active = on;
    }

    void CheckTime()
    {
        if (!createOver && Decides) return;
        List<int> missing = [.. Enumerable.Range(0, servants.Length).Where(index => NFUnitInfoTools.CheckNoneOrDes(servants[index])).Take((int)allAddTime)];
        allAddTime -= missing.Count;
        if (missing.Count > 0) BeginCreate(missing);
    }
}
