namespace Keepfall.LocalServer;

/// <summary>The chests won in duels, waiting in their slots for keys or gems.</summary>
[SavedAs("chests")]
public sealed class Chests : PlayerRecord
{
    /// <summary>Duels that bring a chest whatever their result, and those of them whose chest also holds the fragments of a new card.</summary>
    public const int ConsoledDuels = 30, WelcomeDuels = 10;

    const int SlotCount = 4, HighestStep = 9, WelcomePartEvery = 3;

    /// <param name="Number">Counts the player's won chests from 1. Calls name a chest by it, so a late call can't open the slot's next chest.</param>
    /// <param name="Box">Its row of "box_config".</param>
    /// <param name="Welcome">It also holds the fragments that unlock the next card of this kind.</param>
    public sealed record Chest(int Number, int Box, CardKind? Welcome = null);

    public Chest?[] Slots { get; } = new Chest?[SlotCount];

    public int Won { get; private set; }

    /// <summary>A chest of the first duels that has found no free slot yet.</summary>
    bool IsOwed => Won < Math.Min(WelcomeDuels, Player.Get<DuelHistory>().Finished);

    /// <summary>The chest of a kind ("BoxNum") that the player's tier gets.</summary>
    public int BoxOfKind(int kind) => kind * 10 + Math.Min(Player.Get<Standing>().Tier, HighestStep);

    /// <summary>Puts the cycle's next chest in a free slot. Null, and the cycle stays, when there is none.</summary>
    public Chest? Win()
    {
        var slot = Array.IndexOf(Slots, null);
        if (slot < 0) return null;
        var cycle = Tables.Parameters.Ints("chest_cycle");
        var box = BoxOfKind(cycle[Won % cycle.Length]);
        CardKind? welcome = !IsOwed ? null : (Won + 1) % WelcomePartEvery == 0 ? CardKind.Part : CardKind.Skill;
        return Slots[slot] = new(++Won, box, welcome);
    }

    /// <summary>Pays for a chest and grants what it holds.</summary>
    public Prizes Open(int number, bool withGems)
    {
        var slot = Array.FindIndex(Slots, chest => chest?.Number == number);
        Refuse.If(slot < 0, "没有这个宝箱");
        var (_, box, welcome) = Slots[slot]!;
        var keys = Tables.Get("box_config")[box].Int("unlockkey");
        if (withGems) Player.Inventory.Pay(ItemId.Gem, keys * Tables.Parameters.Int("baoshi_key"));
        else Player.Inventory.Pay(ItemId.Key, keys);
        Slots[slot] = null;
        if (IsOwed) Win();
        Player.Get<Tasks>().Count(TaskEvent.Chest);
        return Player.Inventory.Grant([.. ChestContents.Roll(Player, box), .. ChestContents.Welcome(Player, welcome)]);
    }

    protected override void Begin()
    {
        if (!Player.IsVeteran) return;
        for (var slot = 0; slot < SlotCount; slot++) Slots[slot] = new(++Won, BoxOfKind(slot + 1));
    }

    /// <summary>A chest that an update has dropped makes room for the next one.</summary>
    protected override void CatchUp()
    {
        for (var slot = 0; slot < SlotCount; slot++)
            if (Slots[slot] is { } chest && Tables.Get("box_config").Find(chest.Box) is null) Slots[slot] = null;
    }
}
