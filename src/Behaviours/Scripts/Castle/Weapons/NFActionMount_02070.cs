namespace Keepfall.Game;

/// <summary>The stew pot: at any notice it draws what to throw next: 0 the stinking garlic, 1 the meatball, 2 the blade, 3 an old boot.</summary>
[Needs("释放臭气概率", "释放跳球概率", "释放利器概率", "炮弹索引", "计算索引完成")]
public sealed class NFActionMount_02070 : UnitScript<NFServant>
{
    /// <summary>Each is a percentage.</summary>
    static readonly string[] chances = ["释放臭气概率", "释放跳球概率", "释放利器概率"];

    protected override void Notice(string name, NFActionTree tree)
    {
        var roll = Rng.Range(1, 101);
        var index = 0;
        while (index < chances.Length && (roll -= Need<int>(chances[index])) > 0) index++;
        unit.SetP("炮弹索引", index);
        unit.SetP("计算索引完成", true);
    }
}
