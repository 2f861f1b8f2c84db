namespace Keepfall.Game;

/// <summary>Fills the studio's item icons: coins, a single item, and a skill's cards.</summary>
public sealed class ItemIconSample : Component
{
    protected override void OnStart()
    {
        OwnTables.Load();
        foreach (var (icon, prize) in Object.FindAllBelow<ItemIcon>().Zip(Prize.StrToPrizeList("1000100,12|1000200,1|2030260,3"))) icon.Load(prize);
    }
}
