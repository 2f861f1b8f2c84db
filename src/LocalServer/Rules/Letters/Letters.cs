using static Keepfall.LocalServer.ReceivedLetter;

namespace Keepfall.LocalServer;

/// <summary>
/// A player's mailbox: the way to give whatever can't be handed over at once. Goods are paid exactly once, also when the letter expires first.
/// </summary>
[SavedAs("letters")]
public sealed class Letters : PlayerRecord
{
    const int Most = 200;

    /// <summary>Oldest first.</summary>
    public List<ReceivedLetter> All { get; } = [];

    public int LastId { get; private set; }

    /// <summary>A letter is unread, or its goods wait.</summary>
    public bool HasOpen => All.Exists(static letter => letter.State != Status.Done);

    /// <summary>
    /// Brings what the player has earned in something that is over, and not fetched. Without prizes it doesn't even open the mailbox, which would
    /// pay what has expired there.
    /// </summary>
    /// <param name="from">As players know it.</param>
    public static void SendLeft(Player player, string from, Prizes left)
    {
        if (left.Count > 0) player.Get<Letters>().Send(new(from, "没领的奖励", $"这是你忘在{from}里的奖励。"), left);
    }

    /// <param name="goods">What the letter brings; they are granted when the player takes them.</param>
    public void Send(Letter letter, Prizes? goods = null)
    {
        if (All.Count >= Most) Remove(All.Find(static old => old.State == Status.Done) ?? All[0]);
        All.Add(new(++LastId, letter, goods?.ToString() ?? "", Player.Now));
        Player.Push("NewStatus");
    }

    public void Read(int id)
    {
        var letter = All.Find(letter => letter.Id == id) ?? throw new RefusedException("这封邮件已经不在了");
        if (letter.State == Status.Unread) letter.State = letter.HasGoods ? Status.Waiting : Status.Done;
    }

    /// <summary>
    /// Grants a letter's goods; one without goods is read then. Null if there is nothing to take any more, or the hero that it lets the player choose is
    /// missing.
    /// </summary>
    /// <param name="hero">The hero's id, or its place among those that the player doesn't have.</param>
    public Prizes? Take(int id, int? hero)
    {
        if (All.Find(letter => letter.Id == id) is not { State: not Status.Done } letter) return null;
        if (!letter.HasGoods)
        {
            letter.State = Status.Done;
            return null;
        }
        var goods = Prizes.Parse(letter.Goods);
        if (goods.Exists(static prize => Prize.GetTypeById(prize.Item) == PrizeType.rangdomRole))
        {
            if (hero is not { } choice) return null;
            var heroes = Player.Get<Heroes>();
            var placed = Heroes.All.Where(each => !heroes.Owns(each)).ElementAtOrDefault(choice);
            goods = heroes.WithChoice(goods, placed > 0 ? placed : choice);
        }
        letter.State = Status.Done;
        return Player.Inventory.Grant(goods);
    }

    /// <summary>Only finished letters can be deleted.</summary>
    public void Delete(int[] ids) => All.RemoveAll(letter => letter.State == Status.Done && ids.Contains(letter.Id));

    protected override void CatchUp()
    {
        foreach (var (place, letter) in All.Index().Where(static each => each.Item is { State: not Status.Done, HasGoods: true }).ToArray())
            if (Prizes.ParseSaved(letter.Goods).ToString() is var goods && goods != letter.Goods) All[place] = letter with { Goods = goods };
        foreach (var letter in All.FindAll(letter => letter.IsExpired(Player.Now))) Remove(letter);
    }

    /// <summary>Pays goods that nobody took. What the player could have chosen is left to chance.</summary>
    void Remove(ReceivedLetter letter)
    {
        All.Remove(letter);
        if (letter.State != Status.Done) Player.Inventory.Grant(Prizes.Parse(letter.Goods));
    }
}
