namespace Keepfall.Game;

/// <summary>What the wagon does to a castle, a monster or a chest beside it.</summary>
[Placeholder("big map")]
static class BigMapAttacks
{
    public static void Start(LatticeMapData thing) => ZUITool.instance?.ShowMessage("该功能暂未开放");
}
