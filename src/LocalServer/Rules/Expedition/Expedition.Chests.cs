namespace Keepfall.LocalServer;

/// <summary>Chests, of whose goods the player takes one.</summary>
public sealed partial class Expedition
{
    /// <summary>What can be chosen from.</summary>
    public string InChest(int id) => Chest(id).dataHt.GetVal("reward", "")!;

    /// <param name="option">Counted from 1.</param>
    public Prizes OpenChest(int id, int option)
    {
        var chest = Chest(id);
        var goods = Prizes.Parse(chest.dataHt.GetVal("reward", ""));
        Refuse.Unless(option >= 1 && option <= goods.Count, "没有这一项");
        Refuse.If(IsGuarded(chest), "请先消灭周围怪物");
        Player.Inventory.Pay(ExpeditionStamina.Item, chest.ap);
        Clear(chest);
        return Player.Inventory.Grant([goods[option - 1]]);
    }

    /// <summary>Whether a monster stands beside a chest.</summary>
    internal bool IsGuarded(LatticeMapData chest) =>
        Map.Around(chest.GetPos(), 1).Any(cell => Map.At(cell) is { latticeMapType: LatticeMapType.Monster } guard && IsThere(guard));

    LatticeMapData Chest(int id)
    {
        var chest = Beside(id, LatticeMapType.Box);
        Refuse.Unless(IsThere(chest), "这个宝箱已经打开了");
        return chest;
    }
}
